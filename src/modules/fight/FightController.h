#pragma once

#include "base/BaseController.h"
#include "modules/fight/FightEvents.h"

#include <optional>
#include <set>

namespace mirevale::fight {

/// Leads the endless idle battle: asks the server for a battle, has it played, counts down and asks again, from the
/// entry into the game until the login ends, also behind other screens.
class FightController : public Controller<FightController> {
public:
	/// How many battles on this map the player wins, in per cent; nothing before the first report.
	std::optional<int> rate;
	/// Seconds that the server reckons for each battle on the map. The campaign tells it whenever it learns it.
	int use_time = 15;
	/// The maps whose hint to fight the boss the player has seen.
	std::set<int> boss_cache;

	/// Begins the battle behind the other screens.
	void init();
	/// Shows the battle.
	void onEnter();
	/// Shows the battle when the server has accepted a challenge: the next report brings it. FIGHT_ENDED tells when it
	/// has been played. For a boss by its map, or for others by the name of whom the player will fight.
	void onEnter(int map, FightKind kind);
	void onEnter(const std::string& name, FightKind kind);
	/// The battle runs on another map from now on.
	void setCopyById(int map);
	/// Counts down and then asks for a battle, whatever went on before.
	void readyToFight(int seconds = 5);

	/// Shows the battle with the chat over it.
	void openChat();
	void openSettings();

	void request20001();
	void request12103() { AskGame(12103); }
};

} // namespace mirevale::fight
