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
	/// The player with this id, or nothing.
	Player* find(int id);
	/// Forgets what was pushed to invented players, who have no client.
	void clearNews();

private:
	void invent();

	Records& records;
	std::deque<Player> invented;
};

} // namespace localserver
