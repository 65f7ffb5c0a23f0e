#pragma once

#include "modules/challenges/tower/TowerVo.h"
#include "ui/CustomTabbar.h"
#include "ui/ScreenView.h"

namespace mirevale::tower {

/// The tower, a floor at a time: who waits there, what it brings, and who was the first to beat it.
class PurgatoryView : public ScreenView {
public:
	PurgatoryView();

	void onEnter() override;

private:
	void show(const TowerVo& now);
	void showFloor(int floor);
	/// A difficulty has opened.
	void celebrate(int type);
	void updateCost();
	/// Another difficulty was chosen.
	void btnHandler(int tab);
	void fight();
	/// Sweeps all cleared floors that weren't fought today, or lets them be fought once more.
	void sweep();
	void swept(MessageReader& answer, bool here);
	void reset();

	Known<TowerVo> tower;
	Ref<CustomTabbar> tabs;
	/// The floor that is shown; 0 before anything is known.
	int hellIndex = 0;
	/// The next floor to clear, as it was when it was shown; 0 at the beginning of a visit.
	int nextSeen = 0;
	/// The difficulty whose tab is chosen.
	int lastType = 1;
	/// The highest difficulty that the player has seen open; 0 before the first look.
	int highestSeen = 0;
};

} // namespace mirevale::tower
