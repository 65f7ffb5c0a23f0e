#pragma once

#include "modules/items/equip/WashView.h"

namespace mirevale::equip {

/// Washes a piece of equipment, one result at a time, and leads to five at once. open<EquipWashView>(piece)
class EquipWashView : public WashView {
public:
	EquipWashView();

	void onEnter() override;

private:
	void showPiece() override;
	void celebrate() override;
	/// Shows the buttons for washing, or those that choose how.
	void showButtons(bool washing);
};

} // namespace mirevale::equip
