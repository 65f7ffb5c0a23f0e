#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/perPet/PerPetVo.h"

namespace mirevale::perPet {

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

} // namespace mirevale::perPet
