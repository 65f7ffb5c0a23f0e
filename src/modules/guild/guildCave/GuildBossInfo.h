#pragma once

#include "engine/net/MessageReader.h"
#include "playback/FightReport.h"

#include <cstdint>
#include <string>
#include <vector>

namespace mirevale::guildCave {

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
	void read(engine::MessageReader& message);
	/// Finds out which boss is awake: the first in this order that lives.
	void order();
	const GuildBossEntry* find(int index) const;

	bool hasAwake() const { return std::ranges::count(boss_list, GuildBossEntry::Awake, &GuildBossEntry::state) > 0; }

	int floor = 1;
	/// 0 while the guild stays on a floor that it has cleared.
	int set = 0;
	/// Diamonds for one more try, and the tries that are left.
	int needGold = 0, times = 0;
	std::vector<GuildBossEntry> boss_list;
};

/// What a member has done in the cave.
struct GuildBossRankEntry {
	void read(engine::MessageReader& message) {
		std::tie(fight, damage, rank, profession, name) = message.read<"isics">();
	}

	int fight = 0;
	std::string damage;
	int rank = 0, profession = 0;
	std::string name;
};

/// A chest of a beaten boss.
struct GuildBossChestEntry {
	void read(engine::MessageReader& message) { std::tie(state, index, giftId, name) = message.read<"ccis">(); }

	int state = 0, index = 0, giftId = 0;
	std::string name;
};

/// How a challenge went.
struct GuildBossFightInfo {
	int challenge_giftId = 0, kill_giftId = 0, damage = 0;
	FightReport report;
};

} // namespace mirevale::guildCave
