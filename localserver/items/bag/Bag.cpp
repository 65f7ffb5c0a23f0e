/*
 * Holds what a player owns and moves things in and out. Everything lies in one list, worn or not,
 * and the place of an item tells which; counting, stacking and taking look at the bag alone.
 * receive() sorts incoming things into purses, guild contribution, pets, guardians and stacks, and
 * give() does the same and then tells the client. Prices are checked in full before anything is
 * taken. writeItem() puts an item into a message, with its attributes and sockets.
 */
#include "localserver/items/bag/Bag.h"

#include "config/Elves.h"
#include "config/Gift.h"
#include "config/Guardian.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/items/bag/receive.h"
#include "localserver/items/bag/room.h"
#include "localserver/items/equip/worth.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/runes.h"
#include "player/GoodsUtils.h"

namespace localserver {

namespace {

using Config::GoodsRow;
using engine::MessageWriter;
namespace GoodsUtils = mirevale::GoodsUtils;

/// The items that are money, with the purse that each goes into.
const std::map<int, int64_t Money::*> purses = {{1000, &Money::coins},
                                                {1001, &Money::golds},
                                                {240001, &Money::golds},
                                                {1002, &Money::popular},
                                                {1003, &Money::honour}};

/// The money among some things.
Money moneyIn(const std::vector<Goods>& goods) {
	// Types that aren't money are passed over, so a mixed list can be handed in. Two types lead to
	// golds, and their amounts add up.
	Money money;
	for (const auto& each : goods)
		if (auto purse = purses.find(each.type); purse != purses.end()) money.*purse->second += each.num;
	return money;
}

void put(BagState& bag, int type, int num) {
	// At least 1, because a limit of 0 in the table would keep the last loop from ever ending.
	int most = std::max(1, Config::Goods[type].max_overlap);
	for (auto& item : bag.items) {
		if (item.type != type || item.place != Place::Bag || item.num >= most) continue;
		int more = std::min(num, most - item.num);
		item.num += more;
		num -= more;
	}
	// What the old stacks couldn't take goes on new ones. With a limit of 99 and a stack of 95,
	// putting in 210 adds 4 there and makes new stacks of 99, 99 and 8.
	for (; num > 0; num -= most) bag.add({.type = type, .num = std::min(num, most)});
}

void wear(BagState& bag, const GoodsRow& row, Place place, int pet = 0) {
	bag.add({.type = row.goods_type, .place = place, .pet = pet});
}

/// Puts on an invented player and its fighting pets the best that they can wear.
void dress(BagState& bag, Player& player) {
	constexpr int levelsForQuality = 50, mostQuality = 4;
	int quality = std::min(player.level / levelsForQuality, mostQuality);
	std::map<int, const GoodsRow*> costume, equipment;
	for (const auto& row : Config::Goods) {
		// The quality must match exactly: at level 120 it is 2, and better or poorer pieces are
		// left out. Among the rest the highest level wins for each subtype, and the first row on a
		// tie.
		if (row.type != 1 || row.color != quality || row.lv > player.level) continue;
		auto& best = (row.fashion ? costume : equipment)[row.subtype];
		if (!best || best->lv < row.lv) best = &row;
	}
	// A beginner has little to wear itself, and who meets one is a beginner too.
	constexpr int levelsForPiece = 15;
	// At level 40 there are two pieces, for the lowest subtypes, as the map is sorted by them.
	for (int pieces = player.level / levelsForPiece; const auto& [slot, row] : costume)
		if (pieces-- > 0) wear(bag, *row, Place::Role);
	for (const auto& pet : player.state<PetState>().pets)
		if (pet.position != 0)
			for (const auto& [slot, row] : equipment) wear(bag, *row, Place::OnPet, pet.position);
}

} // namespace

Item& BagState::add(Item item) {
	// A number that the caller has set is overwritten; the server and platform of the key stay.
	// The returned reference holds until the list of items next grows or shrinks.
	item.key.id = ++lastItem;
	return items.emplace_back(std::move(item));
}

void BagState::begin(Player& player) {
	if (player.invented) return dress(*this, player);
	// A gift, food for pets, catching charms, strengthening stones, boss tickets, a staff and a cape.
	constexpr std::pair<int, int> first[] = {{10101, 1}, {1005, 20},  {61003, 5}, {61001, 10},
	                                         {10001, 3}, {100101, 1}, {100401, 1}};
	for (auto [type, num] : first) put(*this, type, num);
}

bool isMoney(int type) { return purses.contains(type); }

bool hasRoomFor(const Player& player, const Money& money) {
	// Compares with what is still free instead of adding, as the sum could overflow. The limit is
	// that of the purse's own type: a 32-bit purse with 2147483000 in it has room for 647 more.
	const auto fits = [](auto owned, int64_t more) {
		return more <= int64_t{std::numeric_limits<decltype(owned)>::max()} - owned;
	};
	return fits(player.golds, money.golds) && fits(player.coins, money.coins) && fits(player.popular, money.popular) &&
	       fits(player.honour, money.honour);
}
bool hasRoomFor(const Player& player, const std::vector<Goods>& goods) { return hasRoomFor(player, moneyIn(goods)); }

void receive(Player& player, const std::vector<Goods>& goods) {
	for (const auto& each : goods) {
		// Money is skipped here and booked in one sum at the end. A caller that must hold back
		// when a purse is full asks hasRoomFor() beforehand, as the claiming of a letter does.
		if (isMoney(each.type)) continue;
		if (each.type == contributionItem)
			player.state<GuildLife>().build += each.num;
		else if (Config::Elves.find(each.type))
			for (int i = 0; i < each.num; ++i) addPet(player, each.type).star = each.stars;
		else if (Config::Guardian.find(each.type))
			for (int i = 0; i < each.num; ++i) addGuardian(player, each.type);
		else
			put(player.state<BagState>(), each.type, each.num);
	}
	const Money money = moneyIn(goods);
	if (money.coins || money.golds || money.popular || money.honour) earn(player, money);
}

void give(Player& player, const std::vector<Goods>& goods) {
	receive(player, goods);
	// Many of one kind are told at once.
	std::vector<Goods> told;
	// Merged for the message alone: receive() got the list as it was, since two entries for one
	// kind of pet may differ in stars. Entries of 2 and 3 of a type are told as 5.
	for (const auto& each : goods) {
		auto same = std::ranges::find(told, each.type, &Goods::type);
		if (same == told.end())
			told.push_back(each);
		else
			same->num += each.num;
	}
	MessageWriter news(15006);
	player.push(news.list(told, [&](const Goods& each) { news.write<"ii">(each.type, each.num); }));
}

std::vector<Goods> unpack(const Player& player, int gift, engine::Random& chance, int times) {
	std::vector<Goods> all;
	const auto& row = Config::Gift[gift];
	std::vector<Goods> things;
	for (const auto& thing : row.goods)
		if (thing.job == 0 || thing.job == player.job)
			things.push_back({thing.type_id, thing.num, std::max(1, thing.level)});
	// Each gift starts with a fresh copy of the list, so that what one draws doesn't affect the
	// next. A pick of 0 means that the gift holds everything: two things opened three times make
	// six entries.
	for (; times > 0; --times) {
		auto left = things;
		for (int i = 0; i < row.pick && !left.empty(); ++i) all.push_back(chance.draw(left));
		if (row.pick == 0) all.insert(all.end(), things.begin(), things.end());
	}
	return all;
}

void give(Player& player, int type, int num) { give(player, {{type, num}}); }

void put(Player& player, int type, int num) { receive(player, {{type, num}}); }

int usedPlaces(const Player& player) {
	constexpr int equipment = 1;
	return static_cast<int>(std::ranges::count_if(player.state<BagState>().items, [](const Item& item) {
		return item.place == Place::Bag && Config::Goods[item.type].type == equipment;
	}));
}

int64_t countOf(const Player& player, int type) {
	// Wider than the number of one stack, because many stacks may add up to more than an int
	// holds.
	int64_t count = 0;
	for (const auto& item : player.state<BagState>().items)
		if (item.type == type && item.place == Place::Bag) count += item.num;
	return count;
}

// Negative numbers are refused, as take() would turn them into a gain: min(-3, 5) is -3, and the
// stack of 5 would grow to 8. Zero is always there.
bool has(const Player& player, int type, int num) { return num >= 0 && countOf(player, type) >= num; }

bool take(Player& player, int type, int num) {
	if (!has(player, type, num)) return false;
	auto& items = player.state<BagState>().items;
	// Empties the stacks in the order in which they lie: 8 out of stacks of 5 and 10 leave 0 and
	// 7. Empty ones are removed after the loop, since erasing inside it would upset the iteration.
	for (auto& item : items) {
		if (item.type != type || item.place != Place::Bag) continue;
		int some = std::min(num, item.num);
		item.num -= some;
		num -= some;
	}
	std::erase_if(items, [](const Item& item) { return item.num <= 0; });
	return true;
}

Lack pay(Player& player, const std::vector<Goods>& goods, const Money& money) {
	// A price may name a type twice.
	std::map<int, int> needs;
	// With five stones, a price of 3 and again 4 would pass if each entry were checked alone; the
	// sum of 7 doesn't.
	for (const auto& each : goods) needs[each.type] += each.num;
	for (auto [type, num] : needs)
		if (!has(player, type, num)) return Lack::Goods;
	// The money goes between the check of the items and their taking. If it is too little, the bag
	// is still untouched, and the items taken afterwards are known to be there.
	if (!pay(player, money)) return Lack::Money;
	for (auto [type, num] : needs) take(player, type, num);
	return Lack::Nothing;
}

Item* findItem(Player& player, const engine::Key& key) {
	auto& items = player.state<BagState>().items;
	auto found = std::ranges::find(items, key, &Item::key);
	// The full key goes first. When it names this server but fits no item, the number alone
	// decides, so an item whose key has another server or platform is still found. The pointer
	// holds until the list of items changes.
	if (found == items.end() && key.server == serverId)
		found = std::ranges::find(items, itemNumbered(player, key.id), &Item::key);
	return found == items.end() ? nullptr : &*found;
}

engine::Key itemNumbered(const Player& player, int number) {
	for (const auto& item : player.state<BagState>().items)
		if (item.key.id == number) return item.key;
	return {};
}

void takeFrom(Player& player, engine::Key key, int num) {
	Item* item = findItem(player, key);
	if (!item) return;
	item->num -= num;
	if (item->num <= 0)
		std::erase_if(player.state<BagState>().items, [&](const Item& each) { return each.key == key; });
}

int wholeStrength(const Player& player, int position) {
	constexpr int slots = 6;
	int count = 0, least = INT_MAX;
	for (const auto& item : player.state<BagState>().items) {
		if (item.place != Place::OnPet || item.pet != position) continue;
		++count;
		least = std::min(least, item.gear.strength);
	}
	// The weakest piece decides: five at 10 and one at 7 make 7.
	return count < slots ? 0 : least;
}

void writeItem(MessageWriter& out, const Item& item, const Player* owner) {
	const GoodsRow& row = Config::Goods[item.type];
	std::vector<std::tuple<int, int, int, int, int>> lines;
	if (row.type == 1) {
		constexpr int mainGroup = 1;
		int number = 0;
		for (const auto& property : GoodsUtils::baseProperties) {
			// Counts properties with no value too, so that a number always means the same place in
			// baseProperties.
			++number;
			int value = item.gear.strengthened(row.*property.value);
			if (value > 0) lines.push_back({mainGroup, number, value, 0, 0});
		}
		constexpr int washGroup = 3;
		for (const auto& line : item.gear.wash)
			lines.push_back({washGroup, line.property, line.value, line.colour, line.position});
	}
	// Nothing expires yet.
	constexpr int none = 0;
	const auto& gear = item.gear;
	for (const auto& line : gear.god) {
		constexpr int godGroup = 4;
		lines.push_back({godGroup, line.property, gear.godValue(line), 0, 0});
	}
	// Without an owner nothing is awake, and the test for one must stay in front, as
	// wholeStrength() needs the player.
	const bool awake =
	    owner && !gear.god.empty() && item.place == Place::OnPet && wholeStrength(*owner, item.pet) >= Gear::awakening;
	// The god properties go out a second time, now with their awakened values, whether awake or
	// not; the flag tells the client which holds.
	for (const auto& line : gear.god) {
		constexpr int awakenedGroup = 5;
		lines.push_back({awakenedGroup, line.property, gear.awakened(line), awake, Gear::awakening});
	}
	out.write<"kiiciiicciccic">(item.key, item.type, row.icon_id, item.place, item.pet, item.num, none, gear.strength,
	                            row.color, row.type == 1 ? scoreOf(item, owner) : 0, !gear.god.empty(), gear.godLevel,
	                            gear.godExp, gear.god.size());
	int socket = 0;
	out.list<"ccicc">(lines).list(gear.sockets, [&](int stone) {
		constexpr int open = 2;
		// An empty socket holds 0 and is sent with zeros, without looking up a rune.
		auto [property, value] = stone == 0 ? std::pair(0, 0) : runeValue(stone);
		out.write<"ccici">(++socket, open, stone, property, value);
	});
	out.write<"c">(gear.refine);
}

} // namespace localserver
