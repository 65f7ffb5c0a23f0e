#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <vector>

namespace mirevale::worldBoss {

/// How the fight against the world boss stands, for everybody and for the player.
struct WorldBossVo {
	/// Until the boss is up, or 0 and how long it stays.
	TimeLeft openTime, leftTime;
	int joinNum = 0;
	std::string bossName;
	int bossLv = 0, bossJob = 0, bossSex = 0;
	/// All of its hit points, and those that are left.
	int bossHp = 0, bossCurrentHp = 0;
	int isJoin = 0;
	/// What is left of the round of attacks.
	TimeLeft downTime;
	/// Diamonds for a plain and a strong attack.
	int attGolds1 = 0, attGolds2 = 0;
	int autoJoin = 0;
	/// What the player has done to it, and the place that this gives.
	int myAtt = 0, myRank = 0;
	int freeTimes = 0;
	/// The latest hit, and what kind it was.
	int att_num = 0, att_type = 0;
	int icon_id = 0;

	/// Whether it was up when this was told.
	bool up = false;

	bool isUp() const { return up; }
	/// Whether the player can strike it.
	bool canBeStruck() const { return isUp() && isJoin != 0; }

	void read(engine::MessageReader& in) {
		int opens = 0, round = 0;
		std::tie(opens, leftTime, joinNum, bossName, bossLv, bossJob, bossSex, bossHp, bossCurrentHp, isJoin, round,
		         attGolds1, attGolds2, autoJoin, myAtt, myRank, freeTimes, att_num, att_type, icon_id) =
		    in.read<"iiishcciiciiiciicici">();
		openTime = opens;
		// Without a next time it may be -1.
		up = opens == 0;
		constexpr int whole = 60;
		downTime = round > 0 ? round : whole;
	}
};

/// Somebody on the ranking of the attacks.
struct WorldBossAttVo {
	engine::Key key;
	std::string name;
	int level = 0;
	/// The share of the boss's hit points in per cent, and the points themselves.
	int att = 0, attNum = 0;
	int job = 1;

	void read(engine::MessageReader& in) { std::tie(key, name, level, att, attNum, job) = in.read<"kshiic">(); }
};

/// The ranking, and who struck the last blow: nobody while the boss stands.
struct BossRanking {
	std::vector<WorldBossAttVo> players;
	std::string killer;

	void read(engine::MessageReader& in) {
		players = in.list<WorldBossAttVo>();
		killer = in.read<"s">();
	}
};

} // namespace mirevale::worldBoss
