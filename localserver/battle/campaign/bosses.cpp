#include "localserver/battle/campaign/bosses.h"

#include "config/Vip.h"
#include "localserver/Tries.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"
#include "localserver/deeds.h"

namespace localserver {

namespace {

/// The fights against bosses, for all maps together.
struct BossState {
	static constexpr const char* name = "bosses";
	Tries tries;

	FIELDS(tries);
};

constexpr int freeBossFights = 5;

Tries& triesOf(Player& player) { return player.state<BossState>().tries; }

/// In diamonds; each one of a day costs more.
int priceOfTry(const Game& game, const Tries& tries) { return 20 * (tries.bought.used(game) + 1); }

int buyable(const Game& game, const Player& player, const Tries& tries) {
	return tries.bought.left(game, vipValue(player.vip, Config::Perk::BossTries));
}

/// A boss leaves as much as idle battles of so many seconds on its map.
int worthOf(int map) { return 40 * secondsPerFight(map); }

std::optional<BattleReport> fightBoss(Game& game, Player& player, int map) {
	// A challenge that another one has taken the place of costs nothing. A sweep may have taken the last try meanwhile.
	if (!triesOf(player).use(game, freeBossFights)) return std::nullopt;
	did(game, player, Deed::ChallengeBoss);
	BattleReport report = fight(teamOf(player), mapBoss(map), game.chance);
	if (report.won) {
		report.rewards = rewardFor(game, player, map, worthOf(map));
		bossBeaten(player, map);
	}
	return report;
}

} // namespace

bool addBossTries(const Game& game, Player& player, int count) {
	constexpr int most = 10'000;
	auto& tries = triesOf(player);
	if (count > most - tries.left(game, freeBossFights)) return false;
	tries.kept += count;
	return true;
}

void mapBossModule(Game& game) {
	game.answer(12001, [&](Player& player, MessageReader&, MessageWriter& out) {
		const int newest = newestMap(player), open = newest - firstMap + 1;
		// Below 0 when the very last boss is beaten too.
		const int locked = lastMap() - player.state<CampaignState>().beaten - 1;
		out.write<"hhhhh">(open, locked, triesOf(player).left(game, freeBossFights), player.scene, open);
		for (int map = firstMap; map <= newest; ++map) out.write<"h">(map);
		out.write<"i">(secondsPerFight(player.scene));
	});

	game.answer(12002, [&](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Move, Boss };
		auto [map, kind] = in.read<"hc">();
		bool done = false;
		if (kind == Move) {
			done = moveTo(player, map);
		} else if (kind == Boss && triesOf(player).left(game, freeBossFights) > 0 && map >= firstMap &&
		           map <= newestMap(player)) {
			done = true;
			announceBattle(player, [&game, &player, map] { return fightBoss(game, player, map); });
		}
		out.write<"hcci">(map, kind, done, secondsPerFight(player.scene));
	});

	game.answer(12101, [&](Player& player, MessageReader&, MessageWriter& out) {
		constexpr int unused = 0;
		const auto& tries = triesOf(player);
		out.write<"chcc">(unused, priceOfTry(game, tries), player.vip, buyable(game, player, tries));
	});

	game.answer(12102, [&](Player& player, MessageReader&, MessageWriter& out) {
		enum { Done = 1, NoDiamonds, UsedUp } result = Done;
		auto& tries = triesOf(player);
		if (buyable(game, player, tries) == 0)
			result = UsedUp;
		else if (!pay(player, {.golds = priceOfTry(game, tries)}))
			result = NoDiamonds;
		else
			tries.buy(game);
		constexpr int mostTold = 127;
		out.write<"cc">(result, std::min(mostTold, tries.left(game, freeBossFights)));
	});

	game.answer(12105, [&](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Done = 1, NotBeaten, UsedUp, NoVip } result = Done;
		const int map = in.read<"h">();
		if (player.vip < vipFor(Config::Perk::BossSweeps))
			result = NoVip;
		else if (map < firstMap || map > player.state<CampaignState>().beaten)
			result = NotBeaten;
		else if (!triesOf(player).use(game, freeBossFights))
			result = UsedUp;
		BattleRewards rewards;
		if (result == Done) {
			did(game, player, Deed::ChallengeBoss);
			rewards = rewardFor(game, player, map, worthOf(map));
		}
		out.write<"cii">(result, rewards.exps, rewards.coins);
		out.list(rewards.goods, [&](const auto& thing) { out.write<"ih">(thing.type, thing.count); });
	});
}

} // namespace localserver
