#pragma once

#include "engine/base/fields.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace localserver {

class Game;
struct Guild;
struct Player;

/// A chest that a beaten boss has left, and who has opened it.
struct CaveChest {
	int opener = 0, gift = 0;
	std::string name;

	FIELDS(opener, gift, name);
};

/// How far a guild has come in the demon cave.
struct GuildCave {
	int floor = 1;
	/// Whether the guild goes on to the next floor when this one is cleared.
	bool deeper = true;
	/// The day on which this floor was filled, or cleared.
	int day = 0;
	/// The hit points that its bosses have left, from the first on.
	std::vector<int> life;
	/// What each member has done to them.
	std::map<int, int64_t> damage;
	/// The opened chests, by the boss and their number.
	std::map<int, std::map<int, CaveChest>> chests;

	FIELDS(floor, deeper, day, life, damage, chests);
};

/// An invented member strikes the boss that is awake.
void strikeBoss(Game& game, Guild& guild, Player& member);

} // namespace localserver
