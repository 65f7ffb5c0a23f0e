#include "localserver/battle/campaign/away.h"

#include "config/Vip.h"
#include "localserver/Game.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/deeds.h"

namespace localserver {

namespace {

constexpr int hour = 3600;
enum class Summary { Away, Quick };

/// Fights for so many seconds at once and tells the client what that brought.
void fightFor(Game& game, Player& player, int seconds, Summary kind) {
	int battles = seconds / secondsPerFight(player.scene), won = 0, rate = winRate(player);
	did(game, player, Deed::FightIdly, battles);
	for (int i = 0; i < battles; ++i) won += game.chance.between(1, 100) <= rate;
	int levelBefore = player.level;
	BattleRewards rewards = rewardFor(game, player, player.scene, won * secondsPerFight(player.scene));

	std::array<int, 5> sold{};
	int soldFor = 0;
	for (const auto& thing : rewards.sold) {
		sold[static_cast<size_t>(std::clamp(Config::Goods[thing.type].color, 0, 4))] += thing.count;
		soldFor += thing.coins;
	}
	MessageWriter summary(20002);
	summary.write<"cihhhhii">(kind, seconds, player.scene, battles, won, battles - won, rewards.exps, rewards.coins);
	summary.write<"hchhch">(levelBefore, player.turn, levelBefore, player.level, player.turn, player.level);
	for (const auto& counts : {rewards.equipment, sold})
		for (int count : counts) summary.write<"h">(count);
	summary.write<"i">(soldFor);
	constexpr int coins = 1000, diamonds = 1001, chests = 10200;
	std::vector<BattleRewards::Thing> found;
	for (const auto& thing : rewards.goods)
		if (thing.type > chests && thing.type <= chests + 3) found.push_back(thing);
	player.push(summary.list(found, [&](const auto& chest) {
		summary.write<"chhii">(chest.type - chests, chest.count, chest.inside ? chest.count : 0,
		                       chest.inside == coins ? chest.insideCount : 0,
		                       chest.inside == diamonds ? chest.insideCount : 0);
	}));
}

int quickBattlesOf(int vip) { return vipValue(vip, Config::Perk::QuickFights); }

/// How many quick battles the player has had today.
int& quickBattlesToday(const Game& game, Player& player) {
	auto& state = player.state<CampaignState>();
	if (std::exchange(state.quickDay, game.today()) != game.today()) state.quickBattles = 0;
	return state.quickBattles;
}

/// In diamonds; each one of a day costs more.
int price(int had) { return 20 + 10 * had; }

} // namespace

bool tellOfAway(Game& game, Player& player, double since) {
	constexpr int longest = 24 * hour;
	if (since == 0 || game.steady() - since < shortestAbsence) return false;
	fightFor(game, player, static_cast<int>(std::min<double>(game.steady() - since, longest)), Summary::Away);
	return true;
}

void answerQuickBattles(Game& game) {
	game.answer(12103, [&](Player& player, MessageReader&, MessageWriter& out) {
		int had = quickBattlesToday(game, player);
		out.write<"hcc">(price(had), player.vip, std::max(0, quickBattlesOf(player.vip) - had));
	});
	game.answer(12104, [&](Player& player, MessageReader&, MessageWriter& out) {
		enum { Done = 1, NoDiamonds, UsedUp } result = Done;
		int& had = quickBattlesToday(game, player);
		if (had >= quickBattlesOf(player.vip))
			result = UsedUp;
		else if (!pay(player, {.golds = price(had)}))
			result = NoDiamonds;
		const int all = quickBattlesOf(player.vip);
		// The next level that brings more.
		int next = player.vip;
		while (next < Config::Vip_Total_MAX && quickBattlesOf(next) <= all) ++next;
		out.write<"ccccc">(result, player.vip, all, next, quickBattlesOf(next));
		if (result != Done) return;
		++had;
		fightFor(game, player, 2 * hour, Summary::Quick);
	});
}

} // namespace localserver
