#pragma once

#include "localserver/Daily.h"

#include <set>
#include <string>
#include <vector>

namespace localserver {

/// The hall of the king: what was said there, and the word that opens its red packet.
struct HallState {
	static constexpr const char* name = "worship";
	struct Line {
		int color = 1;
		std::string text;
		FIELDS(color, text);
	};
	std::vector<Line> lines;
	/// The king's id, the day on which it won, and how often it was praised since then.
	int king = 0, reign = 0, praises = 0;
	/// The word, from 1, and how many may still win with it; 0 when there is none.
	int word = 0, prizes = 0;
	double nextWord = 0;

	FIELDS(lines, king, reign, praises, word, prizes, nextWord);
};

/// What a player did there.
struct WorshipState {
	static constexpr const char* name = "worshipper";
	Daily praised, wrote;
	/// The gifts that it took as the king, and in which reign.
	int reign = 0;
	std::set<int> gifts;

	FIELDS(praised, wrote, reign, gifts);
};

/// Who is the king now: the winner of the latest tournament, or the strongest of all players before the first one.
Player& kingOf(Game& game);

} // namespace localserver
