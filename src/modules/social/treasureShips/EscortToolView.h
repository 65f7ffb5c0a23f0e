#pragma once

#include "ui/PopupView.h"

namespace mirevale::treasureShips {

/// The cards that help at sea: how many the player has, what they do, and their use.
class EscortToolView : public PopupView {
public:
	EscortToolView();

	void onEnter() override;

private:
	void setSelect(int slot);
	void updateItem();
	void use();

	int select = 1;
};

} // namespace mirevale::treasureShips
