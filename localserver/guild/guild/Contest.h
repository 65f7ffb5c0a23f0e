#pragma once

#include "localserver/guild/guild/Guild.h"

#include <array>

namespace localserver {

class Game;

/// The guilds' team tournament: sixteen guilds, four evenings. Each guild has three teams, which enter one after
/// another; in a round two of them meet, man against man, and who wins stays for the next one.
struct Duel {
	/// The players of both sides, and whether the first one won.
	int one = 0, two = 0;
	bool won = false;

	FIELDS(one, two, won);
};

struct ContestRound {
	/// The numbers of the teams that meet, and who is in them.
	std::array<int, 2> teams{};
	std::array<std::vector<int>, 2> players;
	std::vector<Duel> duels;

	FIELDS(teams, players, duels);
};

/// Two guilds against each other. Without a second one the first goes on.
struct ContestMatch {
	int id = 0;
	std::array<int, 2> guilds{};
	/// Guilds may be renamed or end before the next tournament.
	std::array<std::string, 2> names;
	bool firstWon = true;
	std::vector<ContestRound> rounds;

	FIELDS(id, guilds, names, firstWon, rounds);
};

struct Contest {
	/// Weeks begin on Saturdays.
	int week = 0;
	/// The matches of the stages that have begun, from the first on.
	std::vector<std::vector<ContestMatch>> stages;
	/// The teams of the guilds when they fought last: players with the numbers of their teams.
	std::map<int, std::vector<std::pair<int, int>>> teams;

	FIELDS(week, stages, teams);
};

inline constexpr int contestStages = 4, contestEntrants = 16;
/// The better one of each match in the first stage, by its number; the numbers of the two add up to 17.
inline constexpr int contestSeeds[] = {1, 8, 4, 5, 2, 7, 3, 6};

/// The stage that comes next or is being fought, 1 to 4; and the seconds until it begins, 0 when it has.
struct ContestTime {
	int stage = 1;
	double left = 0;
	/// Whether the guilds fight at this moment, and whether all is over for this week.
	bool fighting = false, over = false;
};
ContestTime contestTime(const Game& game);
/// The day on which a stage is fought, from 1 for Monday: one after another.
int weekdayOfStage(int stage);

/// The tournament of this week, and the one before; stages whose time has come have been fought.
struct GuildContests {
	static constexpr const char* name = "guildContest";
	Contest now, former;
	/// The week and the stage for which the players were called last.
	int called = 0;

	FIELDS(now, former, called);
};
GuildContests& contestOf(Game& game);
/// Has the champions of every week honoured.
void keepContests(Game& game);

} // namespace localserver
