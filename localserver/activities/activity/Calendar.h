#pragma once

#include "localserver/Game.h"
#include "localserver/Rounds.h"

#include <set>

namespace localserver {

/// An activity of the hub, as the feature's module tells the calendar.
struct Activity {
	int type = 0;
	/// On how many days in a row of every fortnight it runs; the calendar finds them, so that all days are about as
	/// full.
	int days = 2;
	/// Whether something waits for this player, which the hub marks.
	std::function<bool(Player&)> waits = nullptr;
	/// Whether its prizes are doubled on weekends.
	bool doubles = false;
	/// For what each player has at a time of its own: its run. It isn't on the calendar.
	std::function<Round(Player&)> ownRun = nullptr;
	/// Who keeps it between its runs, because it still pays.
	std::function<bool(Player&)> keeps = nullptr;
};

/// Puts an activity on the calendar; for modules.
void addActivity(Game& game, Activity activity);

/// The present run of an activity, and that of a player.
Round runOf(Game& game, int type);
Round runOf(Game& game, Player& player, int type);
/// Until that ends; 0 while it doesn't run.
int secondsLeft(Game& game, int type);
int secondsLeft(Game& game, Player& player, int type);
/// Opens an activity at once, for tests and to try it.
void openActivity(Game& game, int type, int days = 1);

/// Has a function called once when a run of an activity is over, as Rounds::settle is; for modules.
void whenOver(Game& game, int type, std::function<void(const Round& run)> function);

/// Whether a player has taken something of the present run of an activity, told by any number.
bool hasTaken(Game& game, Player& player, int type, int key);
/// Remembers that the player takes it; false when it had it already, or the activity is over.
bool takeOnce(Game& game, Player& player, int type, int key);

/// Whether the prizes of an activity are doubled now.
bool isDoubled(Game& game, int type);

/// The types of all activities, and what the server tells of one to a player: the seconds it still runs, and whether
/// something waits.
std::vector<int> activityTypes(Game& game);
std::pair<int, bool> stateOf(Game& game, Player& player, int type);

} // namespace localserver
