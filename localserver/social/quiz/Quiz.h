#pragma once

#include "localserver/items/bag/Stall.h"

#include <set>

namespace localserver {

/// How far a player is in the daily quiz, and what it has won there.
struct QuizState {
	static constexpr const char* name = "quiz";
	int day = 0;
	/// Questions that were answered today, and those that were right.
	int answered = 0, right = 0;
	std::set<int> taken;
	int week = 0, rightThisWeek = 0;
	/// What right answers earn, and the shop that takes it.
	int points = 0;
	Stall stall;

	FIELDS(day, answered, right, taken, week, rightThisWeek, points, stall);
};

/// The question that a player is asked next.
int questionOf(const Game& game, const Player& player);

} // namespace localserver
