#pragma once

#include "modules/contests/peakArena/PeakArenaVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::peakArena {

/// The fights that the player had on the tower, each with its replay.
class PeakArenaResultFightView : public ScreenView {
public:
	PeakArenaResultFightView();

private:
	void show(const std::vector<LoggedFight>& fights);
	void fill(Node& row, const LoggedFight& fight) const;

	Known<std::vector<LoggedFight>> log;
	RowList<> rows;
};

} // namespace mirevale::peakArena
