#include "config/ElvesExp.h"
#include "config/Feature.h"
#include "config/Gift.h"
#include "config/Scene.h"
#include "localserver/Game.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/bag/workOn.h"
#include "localserver/pets/pet/crystals.h"
#include "localserver/pets/starMap/StarMap.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/role/Settings.h"
#include "localserver/trainer/role/experience.h"
#include "modules/trainer/skill/SkillUtils.h"
#include "player/petGates.h"

namespace localserver {

namespace {

using namespace mirevale;
using Thing = BattleRewards::Thing;
using Sold = BattleRewards::Sold;

/// For summoning pets.
constexpr int charm = 61003;
/// For costumes.
constexpr int thread = 65001, starButton = 65003;
/// Below this level more is found, for the first team and what it wears.
constexpr int beginnersEnd = 20;
/// How many battles in a hundred bring crystals.
constexpr int crystalShare = 20;

/// The experience that an hour of battles brings. The client's statistics reckon with the same amount.
double expInAnHour(double level) { return level * level * level + 2 * level * level + 1000; }

/// What battles have brought, things of one type together.
class Spoils {
public:
	Spoils(Game& newGame, Player& newPlayer, int newMap)
	    : chance(newGame.chance)
	    , player(newPlayer)
	    , map(newMap)
	    , level((Config::Scene[map].lv_down + Config::Scene[map].lv_up) / 2) {}

	/// What may be found after one battle, besides experience and coins.
	void search() {
		int equipmentShare = (8 + level / 2000) * (player.level < beginnersEnd ? 2 : 1);
		if (lucky(equipmentShare, 100)) findEquipment();
		if (lucky(crystalShare, 100)) findCrystal();
		if (lucky(1, 25)) findGrowth();
		// Most pets are summoned; now and then one just comes along.
		const int often = player.level < beginnersEnd ? 2 : 1;
		if (lucky(often, 500)) keep(charm);
		if (lucky(often, 300)) findEgg();
		if (soon(Config::levelOf("starMap")) && lucky(10, 100)) keep(starDust, 1 + level / 60);
		if (soon(mirevale::runeGate(1)) && lucky(1, 10)) findRune();
		if (level >= 20 && lucky(5, 100)) keep(lucky(1, 5) ? starButton : thread);
		// Somebody's costume hangs in a tree every second or third day.
		if (level >= 20 && lucky(1, 5000))
			if (int costume = newCostume(player, chance)) keep(costume);
		if (lucky(1, 200)) findChest();
		if (soon(Config::levelOf("stage")) && lucky(1, 5)) findTimber();
		if (soon(Config::levelOf("guardian"))) findForGuardians();
		if (player.mayOpen("skill") && lucky(1, 30)) findInscription();
		findForTrainer();
	}

	BattleRewards result;
	/// For what battles pay, and for what was sold.
	int64_t coins = 0;

private:
	bool lucky(int share, int of) { return chance.between(1, of) <= share; }
	/// Whether the player needs what belongs to a feature: when that opens, something can be done there at once.
	bool soon(int openLevel) const {
		constexpr int levelsBefore = 2;
		return player.level >= openLevel - levelsBefore;
	}

	/// What pets evolve with, and further on what awakens them.
	void findGrowth() {
		constexpr int smallestDew = 1021, largerDews[] = {60, 150}, awakening = 180;
		constexpr int bell = 2001, bells = 4, firstCore = 2011, elements = 5;
		if (level >= awakening && lucky(1, 2))
			return lucky(1, 4) ? keep(firstCore + chance.between(0, elements - 1)) : keep(bell, bells);
		const auto larger = std::ranges::upper_bound(largerDews, level) - std::begin(largerDews);
		keep(smallestDew + chance.between(0, static_cast<int>(larger)));
	}

	/// One of the rune stones that bags in the shop hold.
	void findRune() {
		constexpr int bag = 391'004, finerBag = 391'005, finestBag = 391'006;
		const bool finest = level >= 200 && lucky(1, 6), finer = level >= 90 && lucky(1, 3);
		const auto& runes = Config::Gift[finest ? finestBag : finer ? finerBag : bag].goods;
		keep(chance.pick(runes).type_id);
	}

	/// Pets for the team, and for those that others evolve and are composed with. Further on they have more stars.
	void findEgg() {
		constexpr int oneStar = 391'015, mostStars = 7;
		int stars = 1 + std::min(level / 80, 4);
		while (stars < mostStars && lucky(1, 4)) ++stars;
		keep(oneStar + stars - 1);
	}

	/// The pets of a team grow with it about as quickly as their trainer.
	void findCrystal() {
		const int type = crystalFor(level);
		double battles = expForNextLevel(level) / expInAnHour(level) * 3600 / secondsPerFight(map);
		double needed = static_cast<double>(Config::ElvesExp[level].exp) * mirevale::openTeamPlaces(level);
		double found = battles * crystalShare / 100 * Config::Goods[type].effect;
		constexpr double most = 50;
		keep(type, static_cast<int>(std::clamp(std::round(needed / found), 1.0, most)));
	}

	/// What battle platforms are built of: bricks, now and then a beam or a column.
	void findTimber() {
		constexpr int bricks = 10401, rarer[] = {50, 80, 95};
		keep(bricks + static_cast<int>(std::ranges::upper_bound(rarer, chance.between(1, 100)) - std::begin(rarer)));
	}

	/// What badges and the treasure grow with. They need ever more of it, so there is more of it further on.
	void findForTrainer() {
		constexpr int badgeStone = 63001, contractStone = 64001, seeds = 64002, sweets = 64003;
		// Each gem of a badge means much, and ever more stones: a week brings the next one or two of them.
		const int aWeek = 30 + level * level / 30;
		if (lucky(aWeek * secondsPerFight(map), oneWeek)) keep(badgeStone);
		int many = 1 + level / 100;
		if (!soon(Config::levelOf("treasure"))) return;
		if (lucky(1, 200)) keep(contractStone, many);
		if (lucky(1, 300)) keep(lucky(15, 100) ? sweets : seeds);
	}

	/// What guardians eat, are refined with and are made of. Each map has chips of one kind.
	void findForGuardians() {
		constexpr int food = 930'000, stone = 940'000, chip = 920'000, kinds = 4, forms = 4;
		auto rare = [&] { return std::min(chance.between(1, 100), chance.between(1, 100)); };
		int better = level / 120;
		if (lucky(30, 100)) {
			// A feast, which the higher stars take, comes a few times a day.
			int luck = rare();
			keep(food + (luck > 92 ? 5 : std::min(1 + better + luck / 60, 4)));
		}
		if (lucky(2, 100)) keep(stone + 1 + rare() / 45);
		if (lucky(8, 100)) keep(chip + map % kinds * forms + chance.between(1, forms), chance.between(1, 3));
	}

	/// An inscription of a skill that the player can learn, now and then one that raises it from its first level.
	void findInscription() {
		std::vector<int> open;
		for (int found : skill::getAllInscription(lucky(1, 3) ? 2 : 1))
			if (Config::Skill[found].lv <= player.level) open.push_back(found);
		keep(skill::inscriptionOf(chance.pick(open)));
	}

	/// Things of the level of the map; the better, the rarer.
	void findEquipment() {
		constexpr int rarer[] = {35, 12, 4, 1};
		int quality = 0, luck = chance.between(1, 100);
		while (quality < 4 && luck <= rarer[quality]) ++quality;
		std::vector<const Config::GoodsRow*> all;
		int best = 0;
		for (const auto& row : Config::Goods) {
			if (row.type != 1 || row.fashion != 0 || row.color != quality || row.lv > std::max(level, 5)) continue;
			if (row.lv > best) all.clear();
			best = std::max(best, row.lv);
			if (row.lv == best) all.push_back(&row);
		}
		if (all.empty()) return;
		const auto& found = *chance.pick(all);
		++result.equipment[static_cast<size_t>(quality)];
		// What the player doesn't want is turned into coins. In a full bag the new piece takes the place of the
		// plainest; plain things leave half of the places to better ones.
		const int places = player.state<BagState>().size;
		const bool fits = usedPlaces(player) < (quality == 0 ? places / 2 : places);
		const std::string& flags = player.state<SettingsState>().flags;
		auto flag = static_cast<size_t>(2 * quality);
		if (quality < 4 && flag < flags.size() && flags[flag] == '1') return sell(found);
		if (!fits) {
			const Item* plainest = plainestPiece();
			if (!plainest || Config::Goods[plainest->type].color > quality) return sell(found);
			sell(Config::Goods[plainest->type]);
			takeFrom(player, plainest->key, 1);
		}
		keep(found.goods_type);
	}

	void sell(const Config::GoodsRow& piece) {
		coins += piece.sell_price;
		Sold& sold = soldOf(piece.goods_type);
		++sold.count;
		sold.coins += piece.sell_price;
	}

	/// The piece in the bag that is missed least; nothing that the player has put work into.
	const Item* plainestPiece() const {
		const Item* plainest = nullptr;
		auto worth = [](const Item& item) {
			const auto& row = Config::Goods[item.type];
			return std::pair(row.color, row.lv);
		};
		for (const auto& item : player.state<BagState>().items) {
			const auto& row = Config::Goods[item.type];
			if (item.place != Place::Bag || row.type != 1 || row.fashion != 0 || workOn(item).isDear()) continue;
			if (!plainest || worth(item) < worth(*plainest)) plainest = &item;
		}
		return plainest;
	}

	/// A chest is opened at once, as by hand, when the player has a key to spare: those for the chests in the bag stay.
	void findChest() {
		constexpr int firstChest = 10201, firstKey = 10102;
		int luck = chance.between(1, 100), kind = luck <= 5 ? 2 : luck <= 30 ? 1 : 0;
		const int chest = firstChest + kind, key = firstKey + kind;
		if (countOf(player, key) <= countOf(player, chest)) return keep(chest);
		take(player, key);
		for (const Goods& inside : unpack(player, chest, chance)) {
			put(player, inside.type, inside.num);
			Thing& opened = thing(chest, inside.type);
			++opened.count;
			opened.insideCount += inside.num;
		}
	}

	void keep(int type, int num = 1) {
		put(player, type, num);
		thing(type).count += num;
	}

	/// Chests that were opened are told apart by what was inside.
	Thing& thing(int type, int inside = 0) {
		for (Thing& one : result.goods)
			if (one.type == type && one.inside == inside) return one;
		return result.goods.emplace_back(Thing{type, 0, inside});
	}
	Sold& soldOf(int type) {
		for (Sold& one : result.sold)
			if (one.type == type) return one;
		return result.sold.emplace_back(Sold{type, 0, 0});
	}

	engine::Random& chance;
	Player& player;
	int map;
	int level;
};

} // namespace

BattleRewards rewardFor(Game& game, Player& player, int map, double seconds) {
	const auto& row = Config::Scene[map];
	// The client's statistics reckon with the same amounts for an hour.
	double level = (row.lv_down + row.lv_up) / 2.0, hours = seconds / oneHour;
	auto rounded = [&](double amount) {
		return static_cast<int>(std::min(amount + game.chance.between(0.f, 0.999f), 2e9));
	};
	Spoils spoils(game, player, map);
	for (int left = rounded(seconds / secondsPerFight(map)); left > 0; --left) spoils.search();
	spoils.result.exps = rounded(expInAnHour(level) * hours);
	spoils.result.coins = rounded((2 * level * level + 10'000) * hours);
	spoils.coins += spoils.result.coins;
	if (seconds > 0) {
		spoils.result.exps = static_cast<int>(gainExp(player, spoils.result.exps));
		earn(player, {.coins = spoils.coins});
	}
	return std::move(spoils.result);
}

} // namespace localserver
