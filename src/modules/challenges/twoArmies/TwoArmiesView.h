#pragma once

#include "modules/challenges/twoArmies/TwoArmiesResultItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::twoArmies {

/// The evening of the two armies: how the player and both sides stand, and the latest duels, of which the newest runs
/// before the player's eyes.
class TwoArmiesView : public ScreenView {
public:
	TwoArmiesView();

private:
	void show(const ArmiesVo& now);
	void showDuels(const ArmiesVo& now);

	Known<ArmiesVo> armies;
	RowList<TwoArmiesResultItem> rows;
	/// The newest duel that is shown.
	std::string newest;
};

} // namespace mirevale::twoArmies
