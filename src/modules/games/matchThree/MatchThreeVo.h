#pragma once

#include "core/TimeLeft.h"
#include "core/engine.h"
#include "engine/net/MessageReader.h"
#include "modules/games/matchThree/MatchThreeAlgorithm.h"

#include <string>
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

/// Somebody in the ranking.
struct RivalVo {
	int paiming = 0, huoshengshu = 0;
	engine::Key who;
	std::string name;
	int zhanli = 0, title_type = 0, turn_lv = 0, lv = 0, profession = 1;

	void read(MessageReader& in) {
		std::tie(paiming, huoshengshu) = in.read<"hi">();
		std::tie(who, name, zhanli, title_type, turn_lv, lv, profession) = in.read<"ksihchc">();
	}
};

struct Ranking {
	void read(MessageReader& in) {
		std::tie(jifen, paiming, shijian) = in.read<"iii">();
		list = in.list<RivalVo>();
	}
	/// The player's own score and place: 0 when not ranked, below that unknown.
	int jifen = 0, paiming = -1;
	/// Until the week ends.
	TimeLeft shijian;
	std::vector<RivalVo> list;
};

} // namespace mirevale::matchThree
