#include "localserver/battle/campaign/Campaign.h"

#include "config/Scene.h"
#include "localserver/Game.h"
#include "localserver/battle/campaign/away.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"
#include "localserver/battle/plunder/Plunder.h"
#include "localserver/deeds.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

int lastMap() { return firstMap + static_cast<int>(Config::Scene.size()) - 1; }

int newestMap(const Player& player) { return std::min(player.state<CampaignState>().beaten + 1, lastMap()); }

bool moveTo(Player& player, int map) {
	if (map < firstMap || map > newestMap(player)) return false;
	player.scene = map;
	return true;
}

void bossBeaten(Player& player, int map) {
	auto& beaten = player.state<CampaignState>().beaten;
	if (map == beaten + 1 && map <= lastMap()) beaten = map;
}

int secondsPerFight(int map) {
	// The client needs about so long for it with a short rest; larger teams take longer.
	return std::min(12 + 8 * (map - firstMap) / 5, 60);
}

void announceBattle(Player& player, AnnouncedBattle battle) {
	player.state<CampaignState>().announced = std::move(battle);
}

Team teamOf(const Player& player) {
	Team team = petTeamOf(player);
	// Pets of two players may have the same ids, so everybody gets a new one for the battle.
	for (Fighter& pet : team) pet.id = 0;
	// Without pets the trainer fights.
	if (team.empty()) team.push_back(Fighter::role(player));
	for (const Guardian& guardian : player.state<GuardianState>().guardians)
		if (guardian.fights) team.push_back(fighterOf(guardian));
	return team;
}

int winRate(Player& player) {
	// The same chance every time: the rate changes only when the team or the map does, which the first battle shows.
	engine::Random chance(1);
	const Team team = teamOf(player);
	auto next = [&] { return fight(team, wildOnes(player.scene, chance), chance); };
	MessageWriter first(0);
	next().write(first);
	auto& known = player.state<CampaignState>().rate;
	if (std::exchange(known.firstBattle, first.body()) == first.body()) return known.rate;
	// Who wins or loses all of the first ones goes on like that.
	constexpr int fewest = 40, most = 200;
	int battles = 0, won = 0;
	while (battles < fewest || (battles < most && won > 0 && won < battles)) won += next().won, ++battles;
	return known.rate = won * 100 / battles;
}

namespace {

BattleReport nextBattle(Game& game, Player& player) {
	auto& state = player.state<CampaignState>();
	const double now = game.steady(), asked = std::exchange(state.asked, now);
	// What the player was away for is settled before anything else.
	const bool away = game.options.idleBattles && tellOfAway(game, player, std::max(asked, state.fought));
	// Nobody is robbed under its own eyes.
	if (away) perhapsPlunder(game, player);
	if (away || state.fought == 0) state.fought = now - secondsPerFight(player.scene);
	const auto announced = std::exchange(state.announced, nullptr);
	if (const auto report = announced ? announced() : std::nullopt) return *report;

	// Who has challenged somebody learns by an idle one that nothing comes of it.
	constexpr int pause = 5;
	if (!announced && !game.options.idleBattles) return {.interval = pause};

	// A battle is worth the time since the one before: an hour brings as much to who watches as to who is away.
	const double seconds = std::clamp<double>(now - std::exchange(state.fought, now), 0, shortestAbsence);
	did(game, player, Deed::FightIdly);
	BattleReport report = fight(teamOf(player), wildOnes(player.scene, game.chance), game.chance);
	if (report.won) report.rewards = rewardFor(game, player, player.scene, seconds);
	return report;
}

} // namespace

void campaignModule(Game& game) {
	game.answer(20001, [&](Player& player, MessageReader&, MessageWriter& out) {
		BattleReport report = nextBattle(game, player);
		report.rate = winRate(player);
		report.write(out);
	});
	answerQuickBattles(game);
}

} // namespace localserver
