#pragma once

#include "engine/ui/CheckBox.h"
#include "modules/social/treasureShips/ShipGrades.h"
#include "ui/PopupView.h"

namespace mirevale::treasureShips {

/// Hands the voyages that are left today to the server, or shows what it does with them.
class TrustshipView : public PopupView {
public:
	TrustshipView();

	void onEnter() override;

private:
	void refresh();
	void choose(int newKind);
	void start();

	Ref<ShipGrades> shipGrades;
	int kind = GoldShip;
};

} // namespace mirevale::treasureShips
