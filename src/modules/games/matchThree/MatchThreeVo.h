#pragma once

#include "core/engine.h"
#include "engine/net/MessageReader.h"
#include "modules/games/matchThree/MatchThreeAlgorithm.h"

#include <vector>

namespace mirevale::matchThree {

/// How the player's game stands.
struct GameInfo {
	void read(MessageReader& in) {
		std::tie(remainTime, weekScore, dailyScore, score, step, cost, costTimes, chargeTimes) = in.read<"iiiihihh">();
		for (auto [x, y, v, ex] : in.list<"cccc">()) tiles.push_back({x, y, v, ex});
	}
	int remainTime = 0;
	/// Of the week, the day and this game.
	int weekScore = 0, dailyScore = 0, score = 0;
	int step = 20;
	/// What one purchase of steps costs, and how many there may still be today and were made in this game.
	int cost = 0, costTimes = 0, chargeTimes = 0;
	/// The board, or those of its tiles that the server names.
	std::vector<Removed> tiles;
};

} // namespace mirevale::matchThree
