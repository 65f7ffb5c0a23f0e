#pragma once

#include "modules/challenges/trial/TrialVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::trial {

/// The levels of the trial side by side, of which one is chosen and entered.
class PerPetView : public ScreenView {
public:
	PerPetView();

private:
	void show(const TrialVo& now);
	static void showLevel(Node& card, const LevelVo& level);
	void enter();

	Known<TrialVo> trial;
	/// The number of the chosen level.
	int chosen = 1;
	RowList<> cards;
};

} // namespace mirevale::trial
