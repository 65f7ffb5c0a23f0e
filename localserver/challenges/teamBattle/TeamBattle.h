#pragma once

#include "localserver/Player.h"

#include <map>
#include <vector>

namespace localserver {

/// The fights of teams: until they begin teams fill up, then all are paired anew in every round.
struct TeamBattleState {
	static constexpr const char* name = "teamBattle";
	static constexpr size_t teamSize = 5;

	struct Team {
		/// By their ids, the leader first.
		std::vector<int> members;
		int power = 0, wins = 0;
		FIELDS(members, power, wins);
	};
	/// Two teams that met, or one that had nobody to meet, whose other id is 0.
	struct Match {
		int round = 0, first = 0, second = 0;
		bool firstWon = false;
		FIELDS(round, first, second, firstWon);
	};

	std::map<int, Team> teams;
	int lastTeam = 0;
	/// Those who wait to be placed, and since when.
	std::map<int, double> searching;
	/// The names of the leaders of all teams that have fought, and what came of it.
	std::map<int, std::string> names;
	std::vector<Match> matches;
	/// 0 while nobody fights or all are being paired for the first time.
	int round = 0;
	bool fights = false;
	/// When the next round begins.
	double next = 0;

	FIELDS(teams, lastTeam, searching, names, matches, round, fights, next);
};

} // namespace localserver
