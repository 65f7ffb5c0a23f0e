#pragma once

#include "modules/challenges/twoArmies/TwoArmiesResultItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::twoArmies {

/// The player's own duels of the evening.
class TwoArmiesResultView : public ScreenView {
public:
	TwoArmiesResultView();

private:
	Known<std::vector<DuelVo>> duels;
	RowList<TwoArmiesResultItem> rows;
};

} // namespace mirevale::twoArmies
