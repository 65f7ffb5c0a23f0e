#include "localserver/battle/campaign/Campaign.h"

#include "config/Scene.h"
#include "localserver/Game.h"
#include "localserver/battle/campaign/away.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"
#include "localserver/battle/plunder/Plunder.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"

#include <cmath>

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
	// The client needs about so long for it with a short rest; larger teams take longer. Who watches shouldn't wait
	// much longer than it fights. What an hour brings doesn't depend on it.
	return std::min(8 + 3 * (map - firstMap) / 2, 18);
}

int secondsPerSearch(int map) { return std::clamp(15 + 3 * (map - firstMap) / 2, 15, 60); }

void announceBattle(Player& player, std::function<BattleReport()> battle) {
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

int winRate(const Player& player) {
	constexpr int tries = 20;
	// The same chance every time: the rate changes only when the team or the map does.
	engine::Random chance(1);
	Team team = teamOf(player);
	int won = 0;
	for (int i = 0; i < tries; ++i) won += fight(team, wildOnes(player.scene, chance), chance).won;
	return won * 100 / tries;
}

namespace {

BattleReport nextBattle(Game& game, Player& player) {
	auto& state = player.state<CampaignState>();
	const double asked = std::exchange(state.asked, game.now());
	if (auto announced = std::exchange(state.announced, nullptr)) return announced();

	constexpr int pause = 5;
	if (!game.options.idleBattles) return {.interval = pause};

	// A client that asks too early has lost its place, not the time.
	constexpr double tolerance = 1;
	double left = state.fought + secondsPerFight(player.scene) - tolerance - game.now();
	if (left > 0 && left <= secondsPerFight(player.scene)) return {.interval = static_cast<int>(std::ceil(left))};
	// Nobody is robbed under its own eyes.
	if (tellOfAway(game, player, std::max(asked, state.fought))) perhapsPlunder(game, player);
	state.fought = game.now();
	BattleReport report = fight(teamOf(player), wildOnes(player.scene, game.chance), game.chance);
	if (report.won) report.rewards = rewardFor(game, player, player.scene);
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
