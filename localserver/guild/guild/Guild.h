#pragma once

#include "localserver/guild/guildCave/GuildCave.h"

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

namespace localserver {

/// What a member may do: the first leads the guild, the second help, all others take part.
enum class GuildRank { Leader = 1, Deputy = 2, Member = 3 };

struct GuildMember {
	int id = 0;
	GuildRank rank = GuildRank::Member;
	/// Its team in the tournament, 1 to 3; 0 for none.
	int team = 0;

	FIELDS(id, rank, team);
};

/// The divine beast that a guild raises by blessing it, and calls for help now and then.
struct GuildBeast {
	int level = 1, exp = 0;
	/// Until when it stays, and from when on it can be called again.
	double until = 0, next = 0;

	FIELDS(level, exp, until, next);
};

/// A guild with all that its members share.
struct Guild {
	int id = 0;
	std::string name, notice;
	int level = 1, exp = 0;
	/// Its funds.
	int money = 0;
	/// The power that it takes to join.
	int joinPower = 0;
	/// The levels of its skill college and its shop.
	int college = 1, shop = 1;
	std::vector<GuildMember> members;
	GuildBeast beast;
	GuildCave cave;
	/// Until when its invented members have lived.
	double lived = 0;

	GuildMember* find(int player) {
		auto found = std::ranges::find(members, player, &GuildMember::id);
		return found == members.end() ? nullptr : &*found;
	}
	const GuildMember* find(int player) const { return const_cast<Guild*>(this)->find(player); }

	FIELDS(id, name, notice, level, exp, money, joinPower, college, shop, members, beast, cave, lived);
};

} // namespace localserver
