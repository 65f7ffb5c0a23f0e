#include "localserver/challenges/tower/Tower.h"

#include "config/Hell.h"
#include "config/Vip.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/battle/fight/enemies.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/trainer/role/experience.h"
#include "localserver/trainer/title/Titles.h"
#include "modules/challenges/tower/towerRules.h"

#include <cmath>

namespace localserver {

namespace {

using Config::Hell;
using namespace mirevale::tower;

constexpr int popular = 1002, essence = 63001, washLock = 61002, firstKey = 10102;

int lastFloor() { return static_cast<int>(Hell.size()); }

TowerState& towerOf(const Game& game, Player& player) {
	auto& tower = player.state<TowerState>();
	if (tower.day != game.today()) {
		tower.day = game.today();
		tower.today.clear();
	}
	return tower;
}

/// The first on each floor; of the invented players another one every few floors.
std::map<int, int>& pioneers(Game& game) {
	auto& first = game.state<TowerPioneers>().first;
	if (!first.empty()) return first;
	const auto climbers = game.people.invented();
	for (int floor = 1; floor <= lastFloor(); ++floor) {
		std::vector<int> able;
		for (Player* player : climbers)
			if (player->state<TowerState>().cleared >= floor) able.push_back(player->id);
		if (!able.empty()) first[floor] = able[static_cast<size_t>(floor * 7) % able.size()];
	}
	return first;
}

BattleRewards reward(Player& player, int floor, bool firstTime) {
	const int level = Hell[floor].level;
	BattleRewards all;
	const auto share = static_cast<double>(expForNextLevel(std::min(player.level, level)));
	all.exps = static_cast<int>(std::min(share * (firstTime ? 0.10 : 0.01), 2e9));
	all.coins = level * (firstTime ? 300 : 50);
	if (firstTime) {
		all.goods = {{popular, 20 + floor}, {essence, 5 + floor / 2}};
	} else {
		all.goods = {{washLock, 1 + floor / PurgatoryFLOOR_MAX}};
		// Every third floor has a key, further up a better one; every twelfth has a golden one.
		constexpr int golden = 2;
		if (floor % 3 == 0)
			all.goods.push_back({firstKey + (floor % 12 == 0 ? golden : std::min(floor / 18, golden)), 1});
	}
	for (const auto& thing : all.goods) put(player, thing.type, thing.count);
	all.exps = static_cast<int>(gainExp(player, all.exps));
	earn(player, {.coins = all.coins});
	return all;
}

std::optional<BattleReport> fightBoss(Game& game, Player& player, int floor) {
	auto& tower = towerOf(game, player);
	// A sweep may have been there meanwhile.
	if (tower.today.contains(floor)) return std::nullopt;
	did(game, player, Deed::ClimbTower);
	BattleReport report = fight(teamOf(player), nightmare(floor), game.chance);
	if (!report.won) {
		constexpr double rest = 60;
		tower.restsUntil = game.steady() + rest;
		return report;
	}
	const bool firstTime = floor > tower.cleared;
	report.rewards = reward(player, floor, firstTime);
	tower.cleared = std::max(tower.cleared, floor);
	tower.today.insert(floor);
	if (firstTime) pioneers(game).try_emplace(floor, player.id);
	for (auto [badge, height] : {std::pair{1, 10}, {2, 30}, {3, 50}})
		if (tower.cleared >= height) winBadge(player, badge);
	constexpr int legend = 11;
	if (tower.cleared == lastFloor()) winTitle(player, legend);
	return report;
}

} // namespace

void TowerState::begin(Player& player) {
	if (!player.invented) return;
	while (cleared < lastFloor() && Hell[cleared + 1].level <= player.level * 4 / 3) ++cleared;
}

void towerModule(Game& game) {
	game.answer(12201, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto& tower = towerOf(game, player);
		std::vector<int> floors;
		for (int floor = 1; floor <= tower.cleared; ++floor) floors.push_back(floor);
		out.list<"h">(floors);
		out.list<"h">(std::vector<int>(tower.today.begin(), tower.today.end()));
		std::vector<std::tuple<int, std::string>> first;
		for (const auto& [floor, id] : pioneers(game))
			if (const auto* who = game.people.find(id)) first.emplace_back(floor, who->name);
		out.list<"hs">(first);
		out.write<"ch">(tower.resets.used(game), game.secondsUntil(tower.restsUntil));
	});

	game.answer(12202, [&](Player& player, MessageReader&, MessageWriter& out) {
		enum { Done = 1, UsedUp = 3, NoDiamonds };
		auto& tower = towerOf(game, player);
		std::vector<int> left;
		for (int floor = 1; floor <= tower.cleared; ++floor)
			if (!tower.today.contains(floor)) left.push_back(floor);
		if (left.empty()) return void(out.write<"c">(UsedUp));
		const bool free = player.vip >= vipFor(Config::Perk::FreeTowerSweeps);
		if (!free && !pay(player, {.golds = sweepPrice})) return void(out.write<"c">(NoDiamonds));
		did(game, player, Deed::ClimbTower, static_cast<int>(left.size()));
		out.write<"c">(Done);
		out.list(left, [&](int floor) {
			const BattleRewards all = reward(player, floor, false);
			tower.today.insert(floor);
			out.write<"hii">(floor, all.exps, all.coins);
			out.list(all.goods, [&](const auto& thing) { out.write<"ih">(thing.type, thing.count); });
		});
	});

	game.answer(12203, [&](Player& player, MessageReader&, MessageWriter& out) {
		enum { Failed, Done, NoVip, UsedUp, NoDiamonds } result = Done;
		auto& tower = towerOf(game, player);
		const int resets = vipValue(player.vip, Config::Perk::TowerResets);
		if (resets == 0)
			result = NoVip;
		else if (tower.resets.left(game, resets) == 0)
			result = UsedUp;
		else if (tower.today.empty())
			result = Failed;
		else if (!pay(player, {.golds = resetPrice}))
			result = NoDiamonds;
		if (result == Done) {
			tower.resets.use(game);
			tower.today.clear();
		}
		out.write<"c">(result);
	});

	game.answer(12204, [&](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Failed, Done, UsedUp, Rests, TooYoung } result = Done;
		const int floor = in.read<"h">();
		const auto& tower = towerOf(game, player);
		if (!player.mayOpen("tower"))
			result = TooYoung;
		else if (floor < 1 || floor > std::min(tower.cleared + 1, lastFloor()))
			result = Failed;
		else if (tower.today.contains(floor))
			result = UsedUp;
		else if (tower.restsUntil > game.steady())
			result = Rests;
		else
			announceBattle(player, [&game, &player, floor] { return fightBoss(game, player, floor); });
		out.write<"c">(result);
	});
}

} // namespace localserver
