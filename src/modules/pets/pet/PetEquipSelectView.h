#pragma once

#include "player/GoodsVo.h"
#include "player/PetVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::pet {

/// The choice of what a pet wears in one slot, or the trainer: the piece that is worn first, then those in the bag, the
/// best above.
class PetEquipSelectView : public ScreenView {
public:
	PetEquipSelectView();

	/// A pet and a slot of its equipment, 1 to 6; or nobody and a slot of the trainer, 1 to 7.
	void setInfo(const PetVo* pet, int slot);
	void onEnter() override;

private:
	bool forRole() const { return position == 0; }
	void refresh();
	void wear(const GoodsVo& piece);
	/// Washes a pet's piece, or turns the trainer's into its next form.
	void change(const GoodsVo& piece);

	int position = 0, subtype = 1;
	std::vector<GoodsVo> info_list;
	RowList<> rows;
};

} // namespace mirevale::pet
