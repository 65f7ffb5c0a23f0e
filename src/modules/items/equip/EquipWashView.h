#pragma once

#include "modules/items/equip/WashView.h"

namespace mirevale::equip {

/// Washes a piece of equipment, one result at a time, and leads to five at once. openFor(piece)
class EquipWashView : public WashView {
public:
	EquipWashView();

	/// Opens it, or tells that a piece is of too low a level.
	static void openFor(const GoodsVo& piece);

	void onEnter() override;

private:
	void showPiece() override;
	void celebrate() override;
	/// Shows the buttons for washing, or those that choose how.
	void showButtons(bool washing);
};

} // namespace mirevale::equip
