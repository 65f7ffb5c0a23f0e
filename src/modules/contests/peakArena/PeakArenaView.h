#pragma once

#include "modules/contests/peakArena/PeakArenaItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

#include <optional>

namespace mirevale::peakArena {

/// The player's floor of the tower: the way up, and who can be challenged there.
class PeakArenaView : public ScreenView {
public:
	PeakArenaView();

	void onEnter() override;
	/// Asks for the floor, and for who is there now.
	void renew();

private:
	void show(const TowerFloor& now);
	void refresh();
	/// Lets the floor shine when it is higher than the player saw it last.
	void greetFloor(int floor);

	RowList<PeakArenaItem> rows;
	/// When the floor was last asked for by hand.
	std::optional<double> refreshed;
	/// The floor and the score that stand on the screen.
	int seenFloor = 0, seenScore = 0;
	/// Others come and go there only when the player asks for them: a list that changed by itself would have another
	/// one challenged.
	bool isWanted = true;
};

} // namespace mirevale::peakArena
