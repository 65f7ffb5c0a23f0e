#pragma once

#include "localserver/battle/fight/BattleReport.h"

#include <functional>
#include <optional>

namespace localserver {

class Game;

/// Decides a battle when its turn comes; nothing when it can't take place any more.
using AnnouncedBattle = std::function<std::optional<BattleReport>()>;

/// How far a player has come in the campaign. The map on which its idle battle runs is `Player::scene`.
struct CampaignState {
	static constexpr const char* name = "campaign";
	/// The latest map whose boss it has beaten.
	int beaten = 99;
	/// Until when its idle battles are paid, and when it last asked for any battle.
	double fought = 0, asked = 0;
	/// The day of its latest quick battle, and how many it has had then.
	int quickDay = 0, quickBattles = 0;
	/// The next battle in place of an idle one. It ends with the server.
	AnnouncedBattle announced;
	/// How many idle battles the player wins, in per cent, as long as the first of those tried goes the same way.
	struct {
		std::string firstBattle;
		int rate = 0;
	} rate;

	/// Whoever already lives on a map has beaten the bosses before it.
	void begin(Player& player) { beaten = player.scene - 1; }
	FIELDS(beaten, fought, asked, quickDay, quickBattles);
};

inline constexpr int firstMap = 100;
int lastMap();
/// The newest map that is open to a player; all before it are open too.
int newestMap(const Player& player);
/// Lets the idle battle run on another map; false when that isn't open.
bool moveTo(Player& player, int map);
/// The player has beaten a map's boss: the next map opens if that was the newest one.
void bossBeaten(Player& player, int map);
/// Seconds from one idle battle on a map to the next, for who doesn't watch them.
int secondsPerFight(int map);

/// Has the next battle that the client asks for (20001) be this one: against a boss, or another player. The function
/// decides it with `fight` and `teamOf`, and gives the winner's rewards.
void announceBattle(Player& player, AnnouncedBattle battle);
/// Those who fight for a player, as strong as they are now.
Team teamOf(const Player& player);
/// How many idle battles on its map a player wins, in per cent.
int winRate(Player& player);

/// Gives a player what so many seconds of won battles on a map bring: experience, coins, now and then equipment, of
/// which some is sold at once, crystals and chests. The result is what a report tells of it.
BattleRewards rewardFor(Game& game, Player& player, int map, double seconds);

} // namespace localserver
