#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/bag/GoodsVo.h"
#include "modules/pet/PetVo.h"

namespace mirevale::pet {

/// The choice of the rune stone that a pet carries at a position: the one that is there first, then those in the bag of
/// kinds that the pet lacks.
class PetEquipStoneSelectView : public ScreenView {
public:
	PetEquipStoneSelectView();

	void setInfo(const PetVo& pet, int newPosition);
	void onEnter() override;

private:
	void refresh();

	Key bearer;
	int position = 1;
	std::vector<bag::GoodsVo> info_list;
	RowList<> rows;
};

} // namespace mirevale::pet
