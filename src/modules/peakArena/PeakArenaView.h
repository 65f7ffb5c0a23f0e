#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/peakArena/PeakArenaItem.h"

#include <optional>

namespace mirevale::peakArena {

/// The player's floor of the tower: the way up, and who can be challenged there.
class PeakArenaView : public ScreenView {
public:
	PeakArenaView();

	void onEnter() override;

private:
	void updateView();
	void refresh();
	/// Lets the floor shine when it is higher than the player saw it last.
	void greetFloor();

	RowList<PeakArenaItem> rows;
	/// When the floor was last asked for by hand.
	std::optional<double> refreshed;
	int seenFloor = 0;
};

} // namespace mirevale::peakArena
