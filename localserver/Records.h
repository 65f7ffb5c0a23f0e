#pragma once

#include "localserver/Player.h"

#include <deque>

namespace localserver {

/// Everything that the server remembers from one start to the next.
struct Records {
	/// Players stay where they are in memory.
	std::deque<Player> players;
	int lastId = 100'000;
	/// By how many seconds steady time is ahead of the calendar, and the calendar's latest minute.
	double setBack = 0;
	int minute = 0;
	/// What the modules keep that belongs to no player.
	States states;

	/// The player with this id, or nothing.
	Player* find(int id);
	/// Makes a new role.
	Player& add(const std::string& account, const std::string& name);

	/// All records as a text, and back; false when the text isn't one, and nothing is changed then.
	std::string write() const;
	bool read(std::string_view text);

	FIELDS(players, lastId, setBack, minute, states);
};

} // namespace localserver
