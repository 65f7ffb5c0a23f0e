#pragma once

#include "localserver/activities/activity/Calendar.h"
#include "localserver/items/bag/PrizeSteps.h"

namespace localserver {

/// What a player is told of such an activity. Without a run there are no steps.
struct LadderSheet {
	std::vector<Step> steps;
	int seconds = 0;
	/// How far the player is on the first step.
	int64_t reached = 0;
};

/// An activity that pays in steps.
struct Ladder {
	int type = 0, days = 2;
	/// The messages, and the letter by which a claim names the step: c, h or i. Without one it means the first that is
	/// ready.
	int list = 0, claim = 0;
	char key = 0;
	/// The gift of the first step; the others follow it.
	int gift = 0;
	/// How far from it there is a second gift for each step; 0 when there is none.
	int second = 0;
	std::vector<int64_t> steps;
	/// How far a player is in the present run on the way to a step.
	std::function<int64_t(Player&, const Round&, int step)> reached;
	std::function<void(MessageWriter&, Player&, const LadderSheet&)> write;
	/// Whether claims name the step by what it asks for.
	bool byAmount = false;
	/// Whether every prize can be taken again on each day; such prizes are doubled on weekends.
	bool daily = false;
	/// Whether a claim takes all prizes that are ready.
	bool together = false;
	/// What a claim is answered that comes too early, a second time, or when the activity is over.
	struct Refusals {
		int notYet = 5, taken = 6, over = 7;
	} refusals = {};
	/// Whether something beside the steps waits for a player, which the hub marks too.
	std::function<bool(Player&)> waits = nullptr;
	/// When each player has a run of its own.
	std::function<Round(Player&)> ownRun = nullptr;
	/// Has the last word on a claim: another code than 1 refuses it. Without it all are good.
	std::function<int(Player&, int step)> approve = nullptr;
};

/// Puts such an activity on the calendar and answers its messages.
void addLadder(Game& game, Ladder ladder);

/// Writes what a gift holds for a player, as a counted list of types and counts.
void writeGoods(MessageWriter& out, const Player& player, int gift);
/// What so many yuan buy, for steps that count diamonds.
std::vector<int64_t> diamondsFor(std::initializer_list<int> yuan);
/// The moment at which today began, or the run if that is later.
double todayOf(Game& game, const Round& run);

} // namespace localserver
