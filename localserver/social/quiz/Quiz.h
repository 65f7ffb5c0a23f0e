#pragma once

#include "localserver/Game.h"

#include <set>
#include <vector>

namespace localserver {

/// How far a player is in the daily quiz, and what it has won there.
struct QuizState {
	static constexpr const char* name = "quiz";
	struct Offer {
		int type = 0, num = 1, price = 0;
		bool bought = false;
		FIELDS(type, num, price, bought);
	};
	int day = 0;
	/// Questions that were answered today, and those that were right.
	int answered = 0, right = 0;
	std::set<int> taken;
	int week = 0, rightThisWeek = 0;
	/// What right answers earn, and the shop that takes it.
	int points = 0;
	std::vector<Offer> offers;
	int offersDay = 0;

	FIELDS(day, answered, right, taken, week, rightThisWeek, points, offers, offersDay);
};

/// The question that a player is asked next.
int questionOf(const Game& game, const Player& player);

} // namespace localserver
