#pragma once

#include "localserver/Game.h"
#include "localserver/battle/fight/BattleReport.h"
#include "localserver/pets/pet/Pets.h"

#include <array>

namespace localserver {

/// A pet as it was when its trainer registered: what makes it stronger later doesn't count.
struct EntryPet {
	Pet pet;
	Config::GoodsAttributes attributes;
	/// Rows of Skill, in the order of their use.
	std::vector<int> skills;
	/// When it comes out, from 1 to 5; 0 when it doesn't.
	int place = 0;

	void fields(auto&& field) {
		field("pet", pet);
		for (auto [name, value] : Config::goodsAttributes) field(name, attributes.*value);
		field("skills", skills);
		field("place", place);
	}
};

/// Somebody who takes part.
struct Entry {
	/// The player's id; 0 for nobody.
	int player = 0;
	int power = 0;
	std::vector<EntryPet> pets;

	/// A pet by its number: messages tell no more of it.
	EntryPet* find(int pet);
	FIELDS(player, power, pets);
};

/// A match: five duels of one pet each.
struct TournamentMatch {
	struct Duel {
		int attacker = 0, winner = 0;
		FIELDS(attacker, winner);
	};

	/// Places in the list of entries; -1 while it isn't known who comes.
	int first = -1, second = -1;
	/// The player who has won; 0 while it isn't decided.
	int winner = 0;
	std::vector<Duel> duels;
	/// The duels as they went. They end with the server.
	std::vector<BattleReport> reports;

	FIELDS(first, second, winner, duels);
};

/// The latest tournament of eight, and who has registered for the next one.
struct TournamentState {
	static constexpr const char* name = "colosseum";
	static constexpr int entrants = 8, matchCount = 7;

	/// The day of its matches.
	int day = 0;
	std::vector<Entry> entries;
	/// Quarter-finals, semi-finals, final.
	std::array<TournamentMatch, matchCount> matches;
	std::vector<Entry> registered;
	/// How likely one entry is to beat another, by their places, as far as somebody has asked. It follows from them.
	mutable std::map<std::pair<size_t, size_t>, double> chances;

	/// The entry of a player, in the tournament or for the next one; nothing without one.
	Entry* find(int player);
	/// The place of the first match that isn't decided, or matchCount.
	int next() const;
	void fields(auto&& field) {
		field("day", day);
		field("entries", entries);
		for (int i = 0; i < matchCount; ++i)
			field(std::array{"match1", "match2", "match3", "match4", "match5", "match6",
			                 "match7"}[static_cast<size_t>(i)],
			      matches[static_cast<size_t>(i)]);
		field("registered", registered);
	}
};

/// Draws and plays what is due. The result is always up to date.
TournamentState& tournament(Game& game);
/// Has a tournament end, with its bets and prizes, also when nobody looks any more.
void keepTournament(Game& game);
/// Seconds until a match of the day begins; 0 when it has.
int secondsUntilMatch(const Game& game, const TournamentState& state, int match);
/// Whether players can register now.
bool takesRegistration(const Game& game, const Player& player);
/// A player's line-up as it is now; too few pets when it can't take part.
Entry entryOf(const Player& player);
/// The duels of a match, and so many pets are needed to register.
inline constexpr int duelsOfMatch = 5;

/// How likely somebody is to win a match, and the tournament, in per cent: trial fights tell.
int chanceInMatch(Game& game, const TournamentState& state, int match, int player);
int chanceOfTitle(Game& game, const TournamentState& state, int player);

/// Pays the bets on a match that is decided, and on the champion after the final.
void settleBets(Game& game, const TournamentState& state, int match);
/// Answers what belongs to bets and to the exchange of guess coins.
void answerBets(Game& game);
void answerExchange(Game& game);
/// A player's guess coins; some come every day.
int& guessCoins(const Game& game, Player& player);

} // namespace localserver
