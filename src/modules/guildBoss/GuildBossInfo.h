#pragma once

#include "engine/net/MessageReader.h"
#include "modules/fight/FightReport.h"

#include <cstdint>
#include <string>
#include <vector>

namespace mirevale::guildBoss {

/// A boss of the demon cave.
struct GuildBossEntry {
	enum State { Killed = 1, Locked = 2, Awake = 3 };

	void read(engine::MessageReader& message) {
		std::tie(index, id, maxHp, curHp, challenge_giftId, kill_giftId) = message.read<"ciIIii">();
	}

	int index = 0, id = 0;
	uint32_t maxHp = 0, curHp = 0;
	int challenge_giftId = 0, kill_giftId = 0;
	/// The pet that it looks like.
	int boss_typeId = 0;
	State state = Locked;
};

/// The floor of the cave on which the guild is.
struct GuildBossInfo {
	/// Finds out which boss is awake: the first in this order that lives.
	void order();
	const GuildBossEntry* find(int index) const;

	int floor = 1, set = 0, times = 0;
	std::vector<GuildBossEntry> boss_list;
};

/// What a member has done in the cave.
struct GuildBossRankEntry {
	int fight = 0;
	std::string damage;
	int rank = 0, profession = 0;
	std::string name;
};

/// A chest of a beaten boss.
struct GuildBossChestEntry {
	int state = 0, index = 0, giftId = 0;
	std::string name;
};

/// How a challenge went.
struct GuildBossFightInfo {
	int challenge_giftId = 0, kill_giftId = 0, damage = 0;
	fight::FightReport report;
};

} // namespace mirevale::guildBoss
