#pragma once

#include "localserver/Tries.h"
#include "localserver/items/bag/Stall.h"

#include <set>

namespace localserver {

/// How one player does in the points contest of a week.
struct PointsContestState {
	static constexpr const char* name = "contest";
	struct Opponent {
		int id = 0;
		bool challenged = false;
		FIELDS(id, challenged);
	};

	/// The week that the rest is of.
	int week = 0;
	int points = 0, wins = 0;
	/// Victories whose prize was taken.
	std::set<int> taken;
	std::vector<Opponent> opponents;
	Tries tries;
	Daily refreshed;
	Stall stall;

	FIELDS(week, points, wins, taken, opponents, tries, refreshed, stall);
};

/// The medals that are won in the contest and spent in its shop, as an item.
inline constexpr int contestMedal = 1013;

/// What a player has in the present week. Invented players gain points all the time, each at its own pace.
PointsContestState& pointsContestOf(Game& game, Player& player);
/// Answers what belongs to the shop for medals.
void answerContestShop(Game& game);

} // namespace localserver
