#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/peakArena/PeakArenaVo.h"

namespace mirevale::peakArena {

/// The fights that the player had on the tower, each with its replay.
class PeakArenaResultFightView : public ScreenView {
public:
	PeakArenaResultFightView();

	void onEnter() override;

private:
	void updateView();
	void fill(Node& row, const LoggedFight& fight) const;

	RowList<> rows;
};

} // namespace mirevale::peakArena
