#pragma once

#include "localserver/Records.h"

namespace localserver {

/// Everybody whom a player can meet: all who have a role, and a few dozen invented players of all levels, so that
/// leaderboards, arenas and friend lists aren't empty. Invented players are made when first needed, the same in every
/// run, and end with the server. What each of them owns is made by the modules' states as it is for a new player, in
/// their begin(Player&).
class People {
public:
	explicit People(Records& newRecords)
	    : records(newRecords) {}

	std::vector<Player*> all();
	/// Only the invented players.
	std::vector<Player*> invented();
	/// The player with this id, or nothing. Also finds neighbours and rivals.
	Player* find(int id);
	/// Further invented players, who are nobody special and stand on no leaderboard: one meets them only where a
	/// feature brings them in, as guilds do. Their ids run from the first one on.
	static constexpr int firstNeighbour = 60'001, neighbours = 144;
	/// Those who live for the arena, and are met there and on leaderboards alone: they stand so close together that
	/// every grown player finds somebody of its strength.
	std::vector<Player*> rivals();
	/// Forgets what was pushed to invented players, who have no client.
	void clearNews();

private:
	void invent();
	static void equip(Player& player, int id, int level);
	/// Who has this id, made when it is first met.
	Player& meet(int id, int level);

	Records& records;
	std::deque<Player> made;
	/// Neighbours and rivals who were met so far, by their ids.
	std::map<int, Player> met;
};

} // namespace localserver
