#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/bag/GoodsVo.h"
#include "modules/pet/PetVo.h"

namespace mirevale::pet {

/// The choice of what a pet wears in one slot: the piece that it wears first, then those in the bag, the best above.
class PetEquipSelectView : public ScreenView {
public:
	PetEquipSelectView();

	/// The slot is that of the equipment, 1 to 6.
	void setInfo(const PetVo& pet, int slot);
	void onEnter() override;

private:
	void refresh();

	int position = 0, subtype = 1;
	std::vector<bag::GoodsVo> info_list;
	RowList<> rows;
};

} // namespace mirevale::pet
