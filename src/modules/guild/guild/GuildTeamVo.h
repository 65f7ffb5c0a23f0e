#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"

#include <algorithm>
#include <array>
#include <map>
#include <string>
#include <vector>

namespace mirevale::guild {

/// A match of two guilds in the tournament.
struct GuildTeamFightVo {
	struct Side {
		std::string guild_name;
		engine::Key guild;
		/// 0 not fought yet, 1 won, 3 fighting now, any other lost.
		int sign = 0;
	};

	void read(engine::MessageReader& message) {
		fight_report_id = message.read<"i">();
		for (auto& side : sides) std::tie(side.guild_name, side.guild, side.sign) = message.read<"skc">();
	}
	bool isFighting() const { return sides[0].sign == 3 || sides[1].sign == 3; }
	bool isAhead() const { return !isFighting() && (sides[0].sign == 0 || sides[1].sign == 0); }
	/// Whether a guild has no opponent.
	bool isBye() const { return !sides[0].guild || !sides[1].guild; }
	/// Who has won, once they have fought.
	const Side& winner() const { return sides[sides[0].sign == 1 ? 0 : 1]; }

	int fight_report_id = 0;
	/// The left one and the right one.
	std::array<Side, 2> sides;
};

/// The matches of each stage.
struct Bracket : std::map<int, std::vector<GuildTeamFightVo>> {
	void read(engine::MessageReader& message) {
		message.list([&] {
			const int stage = message.read<"c">();
			(*this)[stage] = message.list<GuildTeamFightVo>();
		});
	}
	bool isFighting() const {
		return std::ranges::any_of(
		    *this, [](const auto& stage) { return std::ranges::any_of(stage.second, &GuildTeamFightVo::isFighting); });
	}
};
/// Who has won the final; nothing before its end.
inline const GuildTeamFightVo::Side* championOf(const Bracket& bracket) {
	constexpr int final = 4;
	auto last = bracket.find(final);
	if (last == bracket.end() || last->second.empty()) return nullptr;
	const auto& match = last->second.front();
	return match.isFighting() || match.isAhead() ? nullptr : &match.winner();
}

/// How the tournament stands.
struct TeamFightState {
	struct Entrant {
		int num = 0;
		std::string guild_name;
		engine::Key guild;
		std::string manager_name;
		uint32_t fight_num = 0;
	};

	void read(engine::MessageReader& message) {
		std::tie(fight_type, day, start_time, left) = message.read<"ccii">();
		for (auto& [num, name, guild, manager, power] : message.list<"hsksI">())
			fight_list_before.push_back({num, name, guild, manager, power});
		fight_list_now.read(message);
		std::tie(mine_fight_num, mine_num, mine_sign) = message.read<"Ihc">();
	}

	int fight_type = 0, day = 0;
	/// In seconds after midnight.
	int start_time = 0;
	/// Until the next stage begins.
	TimeLeft left;
	/// Who takes part, while there is no bracket.
	std::vector<Entrant> fight_list_before;
	Bracket fight_list_now;
	/// The own guild's power, its number, and whether it takes part.
	uint32_t mine_fight_num = 0;
	int mine_num = 0, mine_sign = 0;
};

/// Somebody in a team.
struct GuildTeamVo {
	void read(engine::MessageReader& message) {
		std::tie(key, name, level, turn, turn_lv, job) = message.read<"kshchc">();
	}

	engine::Key key;
	std::string name;
	int level = 0, turn = 0, turn_lv = 0, job = 0;
};
/// The players of each team.
struct TeamLists : std::map<int, std::vector<GuildTeamVo>> {
	void read(engine::MessageReader& message) {
		message.list([&] {
			const int team = message.read<"c">();
			(*this)[team] = message.list<GuildTeamVo>();
		});
	}
};
/// The teams of the own guild.
struct OwnTeams {
	void read(engine::MessageReader& message) {
		teams.read(message);
		own = message.read<"c">();
	}

	TeamLists teams;
	/// The player's own team, or 0.
	int own = 0;
};
/// Those of another one.
struct OtherTeams {
	void read(engine::MessageReader& message) {
		teams.read(message);
		std::tie(name, level, members) = message.read<"sch">();
	}

	TeamLists teams;
	std::string name;
	int level = 0, members = 0;
};

/// Somebody who fights in a round.
struct GuildTeamInfoVo {
	/// Without the last field, as duels have it.
	void readShort(engine::MessageReader& message) { std::tie(key, job, name, level) = message.read<"kcsh">(); }
	void read(engine::MessageReader& message) {
		readShort(message);
		dead = message.read<"c">();
	}

	engine::Key key;
	int job = 0;
	std::string name;
	int level = 0, dead = 0;
};

/// One round of a match: two teams meet.
struct TeamRound {
	struct Duel {
		int one = 0, two = 0;
		bool firstWon = false;
	};

	void read(engine::MessageReader& message) {
		std::tie(buffs[0], buffs[1]) = message.read<"cc">();
		for (auto& side : sides) side = message.list<GuildTeamInfoVo>();
		for (auto [one, two, result] : message.list<"iic">()) duels.push_back({one, two, result == 1});
	}

	std::array<int, 2> buffs{1, 1};
	std::array<std::vector<GuildTeamInfoVo>, 2> sides;
	std::vector<Duel> duels;
};

/// A duel of somebody, which can be looked at.
struct RoleDuel {
	void read(engine::MessageReader& message) {
		one.readShort(message);
		two.readShort(message);
		int result = 0;
		std::tie(result, report) = message.read<"ci">();
		firstWon = result == 1;
	}

	GuildTeamInfoVo one, two;
	bool firstWon = false;
	int report = 0;
};

} // namespace mirevale::guild
