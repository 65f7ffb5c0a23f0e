#pragma once

#include "base/ScreenView.h"
#include "common/CustomTabbar.h"

#include <optional>

namespace mirevale::purgatory {

/// The tower, a floor at a time: who waits there, what it brings, and who was the first to beat it.
class PurgatoryView : public ScreenView {
public:
	PurgatoryView();

	void onEnter() override;

private:
	/// Shows a floor, or the next one to clear.
	void updateView(std::optional<int> floor = {});
	void showFloor(int floor);
	/// A difficulty has opened.
	void celebrate(int type);
	void showRest();
	void updateCost();
	/// Another difficulty was chosen.
	void btnHandler(int tab);
	void fight();
	void sweep();

	Ref<CustomTabbar> tabs;
	/// The floor that is shown; 0 before anything is known.
	int hellIndex = 0;
	/// The difficulty whose tab is chosen.
	int lastType = 1;
	/// The highest difficulty that the player has seen open; 0 before the first look.
	int highestSeen = 0;
};

} // namespace mirevale::purgatory
