#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"

namespace mirevale::perPet {

struct LevelVo;

/// The levels of the trial side by side, of which one is chosen and entered.
class PerPetView : public ScreenView {
public:
	PerPetView();

	void onEnter() override;

private:
	void refresh();
	static void showLevel(Node& card, const LevelVo& level);
	void enter();

	RowList<> cards;
};

} // namespace mirevale::perPet
