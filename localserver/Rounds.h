#pragma once

#include "engine/base/fields.h"

#include <functional>
#include <string>

namespace localserver {

class Game;

/// One time that something runs, in seconds since 1970. Without an end it doesn't run.
struct Round {
	double start = 0, end = 0;
	explicit operator bool() const { return end > 0; }

	FIELDS(start, end);
};

/// What goes on round by round, such as evenings or weeks.
struct Rounds {
	/// No other rounds have it.
	std::string name;
	/// Tells the present round, or the latest one when it pays also those who weren't there, or none. Without it,
	/// rounds are the hours of the feature of that name.
	std::function<Round()> present = nullptr;
	/// Called once when a round begins, if the server doesn't sleep through it as a whole.
	std::function<void(const Round&)> begin = nullptr;
	/// Called once when a round that was open is over, however long the server has slept since: before anything else
	/// happens, and before the next one begins. When the clock is set back, they begin anew by its time.
	std::function<void(const Round&)> settle = nullptr;
};

/// Has the game follow them from now on; for modules.
void follow(Game& game, Rounds rounds);
/// Begins and settles what is due. The game does it every second and before each answer.
void keepRounds(Game& game);
/// For a saved world that doesn't know the rounds of some names yet: what ran when it ended has begun, and what was
/// over is settled.
void recallRounds(Game& game, double end);

/// The present hours of a feature that follows the calendar.
Round hoursNow(const Game& game, std::string_view feature);
/// The present week, from Monday on.
Round weekNow(const Game& game);
/// Whole seconds until a round is over; 0 when it is, and without one.
int secondsLeft(const Game& game, const Round& round);
/// Until the next hours of a feature begin; the present ones don't count.
int secondsUntilNext(const Game& game, std::string_view feature);

} // namespace localserver
