#pragma once

#include "engine/net/MessageReader.h"

#include <string>

namespace mirevale::worldBoss {

/// How the fight against the world boss stands, for everybody and for the player.
struct WorldBossVo {
	/// Seconds until the boss is up, or 0 and those that it stays.
	int openTime = 0, leftTime = 0;
	int joinNum = 0;
	std::string bossName;
	int bossLv = 0, bossJob = 0, bossSex = 0;
	/// All of its hit points, and those that are left.
	int bossHp = 0, bossCurrentHp = 0;
	int isJoin = 0;
	/// Seconds left in the round of attacks; 0 for a whole one.
	int downTime = 0;
	/// Diamonds for a plain and a strong attack.
	int attGolds1 = 0, attGolds2 = 0;
	int autoJoin = 0;
	/// What the player has done to it, and the place that this gives.
	int myAtt = 0, myRank = 0;
	int freeTimes = 0;
	/// The latest hit, and what kind it was.
	int att_num = 0, att_type = 0;
	int icon_id = 0;

	bool isUp() const { return openTime <= 0 && leftTime > 0; }

	void read(engine::MessageReader& in) {
		std::tie(openTime, leftTime, joinNum, bossName, bossLv, bossJob, bossSex, bossHp, bossCurrentHp, isJoin,
		         downTime, attGolds1, attGolds2, autoJoin, myAtt, myRank, freeTimes, att_num, att_type, icon_id) =
		    in.read<"iiishcciiciiiciicici">();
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

} // namespace mirevale::worldBoss
