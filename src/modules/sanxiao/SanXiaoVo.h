#pragma once

#include "core/engine.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::sanxiao {

/// How the player's game stands.
struct GameInfo {
	int remainTime = 0;
	/// Of the day, the week and this game.
	int dailyScore = 0, weekScore = 0, score = 0;
	int step = 20;
	/// What one purchase of steps costs, and how many there may still be today and were made in this game.
	int cost = 0, costTimes = 0, chargeTimes = 0;
};

/// A score whose reward can be taken once it is reached.
struct Milestone {
	enum Status { Ahead, Waiting, Claimed };
	int huoshengshu = 0, giftId = 0, status = Ahead;

	void read(MessageReader& in) { std::tie(huoshengshu, giftId, status) = in.read<"iic">(); }
};

struct Milestones {
	/// The player's score.
	int shenglishu = 0;
	std::vector<Milestone> list;
};

/// Somebody in the ranking.
struct SanXiaoDuiShouVo {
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
	/// The player's own score and place, 0 when not ranked; the seconds that are left.
	int jifen = 0, paiming = 0, shijian = 0;
	std::vector<SanXiaoDuiShouVo> list;
};

/// Places that bring a title.
struct RankBand {
	int from = 0, to = 0, titleId = 0;

	void read(MessageReader& in) { std::tie(from, to, titleId) = in.read<"hhi">(); }
};

} // namespace mirevale::sanxiao
