#pragma once

#include "modules/challenges/twoArmies/twoArmies_lang.h"
#include "pieces/RankingView.h"

namespace mirevale::twoArmies {

/// Who has won most duels in a row.
struct StreakRanking : Ranking {
	void read(engine::MessageReader& message);
};

class TwoArmiesRank : public RankingView<StreakRanking> {
public:
	TwoArmiesRank()
	    : RankingView("twoArmies/rank.xml", 38106, twoArmies_lang, {.tab = 1}) {}
};

} // namespace mirevale::twoArmies
