#include "localserver/battle/campaign/bosses.h"

#include "config/Vip.h"
#include "localserver/Game.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"

namespace localserver {

namespace {

/// The fights against bosses of one day, for all maps together.
struct BossState {
	static constexpr const char* name = "bosses";
	int day = 0, left = 0, bought = 0;

	FIELDS(day, left, bought);
};

BossState& triesOf(const Game& game, Player& player) {
	constexpr int free = 5;
	auto& tries = player.state<BossState>();
	if (tries.day != game.today()) tries = {.day = game.today(), .left = free};
	return tries;
}

/// In diamonds; each one of a day costs more.
int priceOfTry(const BossState& tries) { return 20 * (tries.bought + 1); }

int buyable(const Player& player, const BossState& tries) {
	constexpr int boughtTries = 6;
	using namespace Config;
	return std::max(0, VipIntro[std::min(player.vip, Vip_Total_MAX)].value(boughtTries) - tries.bought);
}

/// A boss leaves as much as so many idle battles on its map.
int worthOf(int map) { return 40 * secondsPerSearch(map) / secondsPerFight(map); }

BattleReport fightBoss(Game& game, Player& player, int map) {
	// A challenge that another one has taken the place of costs nothing.
	auto& tries = triesOf(game, player);
	// A sweep may have taken the last try meanwhile.
	if (tries.left <= 0) return {.interval = 1};
	--tries.left;
	BattleReport report = fight(teamOf(player), mapBoss(map), game.chance);
	if (report.won) {
		report.rewards = rewardFor(game, player, map, worthOf(map));
		bossBeaten(player, map);
	}
	return report;
}

} // namespace

void addBossTries(const Game& game, Player& player, int count) {
	auto& left = triesOf(game, player).left;
	constexpr int most = 1000;
	left = std::min(left + count, most);
}

void mapBossModule(Game& game) {
	game.answer(12001, [&](Player& player, MessageReader&, MessageWriter& out) {
		const int newest = newestMap(player), open = newest - firstMap + 1;
		// Below 0 when the very last boss is beaten too.
		const int locked = lastMap() - player.state<CampaignState>().beaten - 1;
		out.write<"hhhhh">(open, locked, triesOf(game, player).left, player.scene, open);
		for (int map = firstMap; map <= newest; ++map) out.write<"h">(map);
		out.write<"i">(secondsPerFight(player.scene));
	});

	game.answer(12002, [&](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Move, Boss };
		auto [map, kind] = in.read<"hc">();
		auto& tries = triesOf(game, player);
		bool done = false;
		if (kind == Move) {
			done = moveTo(player, map);
		} else if (kind == Boss && tries.left > 0 && map >= firstMap && map <= newestMap(player)) {
			done = true;
			announceBattle(player, [&game, &player, map] { return fightBoss(game, player, map); });
		}
		out.write<"hcci">(map, kind, done, secondsPerFight(player.scene));
	});

	game.answer(12101, [&](Player& player, MessageReader&, MessageWriter& out) {
		constexpr int unused = 0;
		const auto& tries = triesOf(game, player);
		out.write<"chcc">(unused, priceOfTry(tries), player.vip, buyable(player, tries));
	});

	game.answer(12102, [&](Player& player, MessageReader&, MessageWriter& out) {
		enum { Done = 1, NoDiamonds, UsedUp } result = Done;
		auto& tries = triesOf(game, player);
		if (buyable(player, tries) == 0)
			result = UsedUp;
		else if (!pay(player, {.golds = priceOfTry(tries)}))
			result = NoDiamonds;
		if (result == Done) {
			++tries.bought;
			++tries.left;
		}
		out.write<"cc">(result, tries.left);
	});

	game.answer(12105, [&](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Done = 1, NotBeaten, UsedUp, NoVip } result = Done;
		const int map = in.read<"h">();
		auto& tries = triesOf(game, player);
		if (player.vip < 1)
			result = NoVip;
		else if (map < firstMap || map > player.state<CampaignState>().beaten)
			result = NotBeaten;
		else if (tries.left <= 0)
			result = UsedUp;
		BattleRewards rewards;
		if (result == Done) {
			--tries.left;
			rewards = rewardFor(game, player, map, worthOf(map));
		}
		out.write<"cii">(result, rewards.exps, rewards.coins);
		out.list(rewards.goods, [&](const auto& thing) { out.write<"ih">(thing.type, thing.count); });
	});
}

} // namespace localserver
