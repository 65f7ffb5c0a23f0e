#pragma once

#include "player/GoodsVo.h"
#include "player/PetVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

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
	std::vector<GoodsVo> info_list;
	RowList<> rows;
};

} // namespace mirevale::pet
