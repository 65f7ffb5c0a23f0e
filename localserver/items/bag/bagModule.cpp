#include "config/Elves.h"
#include "config/Gift.h"
#include "config/Goods.h"
#include "localserver/Game.h"
#include "localserver/battle/campaign/bosses.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/bag/room.h"
#include "localserver/items/furnace/Furnace.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pay/recharge/cards.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/treasureShips/TreasureShips.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/role/experience.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

using Config::Gift;
using Config::GoodsRow;

/// What the client's texts for the bag call the results.
enum class BagResult {
	Failed = 0,
	Done = 1,
	NoItem = 5,
	TooFew = 6,
	NotInBag = 7,
	GiftIsOver = 10,
	NotForSale = 13,
	IsVip = 14,
	MonthCardLasts = 15,
	NoKey = 19,
	BadgeIsActive = 20,
	TooLittleCharged = 26,
	NoDiamonds = 27,
	TooManyPets = 29,
	PurseIsFull = 31
};

/// Each chest with its key.
constexpr std::pair<int, int> chests[] = {{10201, 10102}, {10202, 10103}, {10203, 10104}};

/// A gift with a time limit: diamonds that must have been bought, or those that opening it costs.
struct Condition {
	int gift, charged, cost;
};
constexpr Condition conditions[] = {{330171, 0, 60}, {330172, 500, 0}};

Condition conditionOf(int gift) {
	for (const auto& each : conditions)
		if (each.gift == gift) return each;
	return {gift, 0, 0};
}

bool isTimed(const GoodsRow& row) { return row.type == 5 && row.subtype == 2; }

/// Diamonds for the next ten places.
int expansionPrice(const BagState& bag) { return bag.size / 2; }

/// A stack in the bag, or why it can't be had.
BagResult inBag(Player& player, const engine::Key& key, Item*& item) {
	using enum BagResult;
	item = findItem(player, key);
	return !item ? NoItem : item->place != Place::Bag ? NotInBag : Done;
}

/// Whether a gift is an egg.
bool holdsPet(int gift) {
	return std::ranges::any_of(Config::Gift[gift].goods,
	                           [](const auto& thing) { return Config::Elves.find(thing.type_id); });
}

BagResult openGifts(Game& game, Player& player, const Item& item, int count) {
	using enum BagResult;
	if (holdsPet(item.type) && player.state<PetState>().pets.size() + static_cast<size_t>(count) > mostPets)
		return TooManyPets;
	const auto inside = unpack(player, item.type, game.chance, count);
	if (!hasRoomFor(player, inside)) return PurseIsFull;
	for (auto [chest, key] : chests)
		if (chest == item.type && !take(player, key, count)) return NoKey;
	if (isTimed(Config::Goods[item.type])) {
		auto [gift, charged, cost] = conditionOf(item.type);
		if (item.until != 0 && static_cast<double>(item.until) < game.steady()) return GiftIsOver;
		if (paidSince(player, 0) < charged) return TooLittleCharged;
		if (!pay(player, {.golds = int64_t(cost) * count})) return NoDiamonds;
	}
	int gift = item.type;
	// Keys may have moved the stack, and what comes out may be of its kind.
	for (auto& each : player.state<BagState>().items)
		if (each.type == gift && each.place == Place::Bag && each.num >= count) {
			takeFrom(player, each.key, count);
			break;
		}
	give(player, inside);
	return Done;
}

/// What so many items of a type do when they are used up.
BagResult spend(Game& game, Player& player, int type, int count) {
	using enum BagResult;
	constexpr int bossTicket = 10001, smeltingPoints = 1016, experience = 1019, badges = 3000, lastBadge = 3003;
	constexpr int monthCard = 10004, trialCard = 21003;
	if (type == bossTicket) {
		if (!addBossTries(game, player, count)) return Failed;
	} else if (type == smeltingPoints) {
		player.state<FurnaceState>().points += count;
	} else if (type == experience) {
		gainExp(player, count);
	} else if (type > badges && type <= lastBadge) {
		if (player.state<TitleState>().badges.won.contains(type - badges)) return BadgeIsActive;
		winBadge(player, type - badges);
	} else if (isCostume(type)) {
		useCostumes(player, type, count);
	} else if (type == monthCard) {
		if (!useMonthCard(game, player, count)) return MonthCardLasts;
	} else if (type == trialCard) {
		if (!useTrialCard(game, player, count)) return IsVip;
	} else if (isMoney(type)) {
		if (!hasRoomFor(player, {{type, count}})) return PurseIsFull;
		give(player, type, count);
	} else {
		return Failed;
	}
	return Done;
}

BagResult use(Game& game, Player& player, const engine::Key& key, int count) {
	using enum BagResult;
	Item* item = nullptr;
	if (BagResult found = inBag(player, key, item); found != Done) return found;
	if (count < 1 || count > item->num) return TooFew;
	if (Gift.find(item->type)) return openGifts(game, player, Item(*item), count);
	int type = item->type;
	if (isSailingCard(type)) return BagResult(useSailingCard(game, player, type));
	BagResult result = spend(game, player, type, count);
	if (result == Done) takeFrom(player, key, count);
	return result;
}

/// Sells equipment of a quality, or resting pets of so many stars.
std::pair<int, int64_t> sellMany(Player& player, int code) {
	constexpr int pets = 100, prices[] = {0, 1'000, 10'000, 100'000, 300'000, 400'000, 500'000};
	const int stars = code > pets && code < pets + static_cast<int>(std::size(prices)) ? code - pets : 0;
	std::vector<engine::Key> sold;
	int64_t coins = 0;
	for (const auto& pet : player.state<PetState>().pets) {
		if (stars == 0 || pet.star != stars || pet.position != 0 || pet.troop != 0 || pet.locked) continue;
		sold.push_back(pet.key);
		coins += prices[stars];
	}
	auto& items = player.state<BagState>().items;
	for (const auto& item : items) {
		const GoodsRow& row = Config::Goods[item.type];
		if (item.place != Place::Bag || row.type != 1 || row.fashion || row.color != code || code > 3) continue;
		sold.push_back(item.key);
		coins += row.sell_price;
	}
	if (sold.empty() || !hasRoomFor(player, {.coins = coins})) return {0, 0};
	const auto isSold = [&](const Item& item) { return std::ranges::find(sold, item.key) != sold.end(); };
	stars > 0 ? takePets(player, sold) : void(std::erase_if(items, isSold));
	earn(player, {.coins = coins});
	return {std::ssize(sold), coins};
}

/// Puts a costume or the ring on the role; what it wore there goes back into the bag. The results are those of the
/// equipment's texts.
int wear(Player& player, const engine::Key& key) {
	enum { Done = 1, NoEquipment = 2, NotThere = 3, NotWearable = 4, WrongJob = 6 };
	Item* item = findItem(player, key);
	if (!item) return NoEquipment;
	if (item->place != Place::Bag) return NotThere;
	const auto& row = Config::Goods[item->type];
	if (row.type != 1 || !row.fashion) return NotWearable;
	if (row.career != 0 && row.career != player.job) return WrongJob;
	for (auto& worn : player.state<BagState>().items)
		if (worn.place == Place::Role && Config::Goods[worn.type].subtype == row.subtype) worn.place = Place::Bag;
	item->place = Place::Role;
	return Done;
}

} // namespace

void bagModule(Game& game) {
	using enum BagResult;
	game.answer(15001, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		auto place = static_cast<Place>(in.read<"c">());
		auto& bag = player.state<BagState>();
		constexpr int threeDays = 3 * oneDay;
		std::vector<Item> here;
		for (auto& item : bag.items) {
			if (item.until == 0 && isTimed(Config::Goods[item.type]))
				item.until = static_cast<int64_t>(game.steady()) + threeDays;
			if (item.place == place) here.push_back(item);
		}
		out.write<"c">(place).list(here, [&](const Item& item) { writeItem(out, item, &player); });
		out.write<"hhii">(usedPlaces(player), bag.size, player.state<FurnaceState>().points, expansionPrice(bag));
	});
	game.answer(15002, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto [sold, coins] = sellMany(player, in.read<"c">());
		out.write<"cI">(static_cast<int8_t>(std::min(sold, 255)), coins);
	});
	game.answer(15003, [](Player& player, MessageReader&, MessageWriter& out) {
		auto& bag = player.state<BagState>();
		enum { Enlarged = 1, Largest = 2, NoMoney = 4 };
		constexpr int most = 300, places = 10;
		const int result = bag.size >= most                               ? Largest
		                   : !pay(player, {.golds = expansionPrice(bag)}) ? NoMoney
		                                                                  : Enlarged;
		if (result == Enlarged) bag.size += places;
		out.write<"chii">(result, bag.size, expansionPrice(bag), player.golds);
	});
	game.order<"ih">(15004, [](Game& game, Player& player, int number, int count) {
		return use(game, player, itemNumbered(player, number), count);
	});
	game.answer(15005, [](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"k">();
		Item* item = nullptr;
		BagResult result = inBag(player, key, item);
		const GoodsRow* row = result == Done ? &Config::Goods[item->type] : nullptr;
		int64_t coins = row ? int64_t{row->sell_price} * item->num : 0;
		if (row && (!row->can_sell || coins == 0))
			result = NotForSale;
		else if (!hasRoomFor(player, {.coins = coins}))
			result = PurseIsFull;
		if (result == Done) {
			takeFrom(player, item->key, item->num);
			earn(player, {.coins = coins});
		} else {
			coins = 0;
		}
		out.write<"ciI">(result, std::min<int64_t>(coins, std::numeric_limits<int>::max()), player.coins);
	});
	game.answer(16000, [](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int failed = 0;
		int result = failed;
		for (const auto& key : in.list<"k">()) result = wear(player, key);
		out.write<"c">(result);
	});
	game.answer(24012, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"k">();
		const Item* item = findItem(player, key);
		auto [gift, charged, cost] = conditionOf(item ? item->type : 0);
		constexpr int forEver = -1;
		int left = !item || item->until == 0 ? forEver : game.secondsUntil(static_cast<double>(item->until));
		out.write<"iiii">(paidSince(player, 0), charged, cost, left);
	});
	game.answer(24013, [](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"k">();
		Item* item = nullptr;
		BagResult result = inBag(player, key, item);
		if (result == Done && !isTimed(Config::Goods[item->type])) result = Failed;
		if (result == Done) takeFrom(player, item->key, item->num);
		out.write<"c">(result);
	});
}

} // namespace localserver
