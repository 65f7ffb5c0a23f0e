#include "localserver/bag/Bag.h"

#include "config/Goods.h"
#include "localserver/Game.h"
#include "localserver/Modules.h"
#include "localserver/pets/Pets.h"

namespace localserver {

namespace {

using mirevale::Config::GoodsRow;

/// An attribute of equipment by its number on the wire, which counts from 1, and what one of it adds to the power.
struct Attribute {
	int GoodsRow::*value;
	double power;
};
constexpr Attribute attributes[] = {
    {&GoodsRow::forza, 0},    {&GoodsRow::wit, 0},      {&GoodsRow::agile, 0},    {&GoodsRow::thew, 0},
    {&GoodsRow::hp_lim, 0.5}, {&GoodsRow::mp_lim, 0},   {&GoodsRow::att, 4.2},    {&GoodsRow::def, 1.8},
    {&GoodsRow::hit, 1.5},    {&GoodsRow::dodge, 0.75}, {&GoodsRow::crit, 1.5},   {&GoodsRow::ten, 0.75},
    {&GoodsRow::def_p, 0.75}, {&GoodsRow::def_m, 0.75}, {&GoodsRow::speed, 1.75},
};

/// Diamonds for the next ten slots.
int expansionPrice(const BagState& bag) { return bag.size / 2; }

void put(BagState& bag, int type, int num) {
	int most = std::max(1, mirevale::Config::Goods[type].max_overlap);
	for (auto& item : bag.items) {
		if (item.type != type || item.place != Place::Bag || item.num >= most) continue;
		int more = std::min(num, most - item.num);
		item.num += more;
		num -= more;
	}
	for (; num > 0; num -= most) bag.items.push_back({.id = ++bag.lastItem, .type = type, .num = std::min(num, most)});
}

void wear(BagState& bag, const GoodsRow& row, Place place, int pet = 0) {
	bag.items.push_back({.id = ++bag.lastItem, .type = row.goods_type, .place = place, .pet = pet});
}

/// Puts on an invented player and its fighting pets the best that they can wear.
void dress(BagState& bag, Player& player) {
	constexpr int levelsForQuality = 50, mostQuality = 4;
	int quality = std::min(player.level / levelsForQuality, mostQuality);
	std::map<int, const GoodsRow*> costume, equipment;
	for (const auto& row : mirevale::Config::Goods) {
		if (row.type != 1 || row.color != quality || row.lv > player.level) continue;
		auto& best = (row.fashion ? costume : equipment)[row.subtype];
		if (!best || best->lv < row.lv) best = &row;
	}
	for (const auto& [slot, row] : costume) wear(bag, *row, Place::Role);
	for (const auto& pet : player.state<PetState>().pets)
		if (pet.position != 0)
			for (const auto& [slot, row] : equipment) wear(bag, *row, Place::OnPet, pet.position);
}

} // namespace

void BagState::begin(Player& player) {
	if (player.invented) return dress(*this, player);
	// A gift, food for pets, catching charms, strengthening stones, boss tickets, a staff and a cape.
	constexpr std::pair<int, int> first[] = {{10101, 1}, {1005, 20},  {61003, 5}, {61001, 10},
	                                         {10001, 3}, {100101, 1}, {100401, 1}};
	for (auto [type, num] : first) put(*this, type, num);
}

void give(Player& player, const std::vector<Goods>& goods) {
	for (auto [type, num] : goods) put(player.state<BagState>(), type, num);
	MessageWriter news(15006);
	player.push(news.list(goods, [&](const Goods& each) { news.write<"ii">(each.type, each.num); }));
}

void give(Player& player, int type, int num) { give(player, {{type, num}}); }

void put(Player& player, int type, int num) { put(player.state<BagState>(), type, num); }

bool isFull(const Player& player) {
	const auto& bag = player.state<BagState>();
	return std::count_if(bag.items.begin(), bag.items.end(),
	                     [](const Item& item) { return item.place == Place::Bag; }) >= bag.size;
}

bool has(const Player& player, int type, int num) {
	int64_t count = 0;
	for (const auto& item : player.state<BagState>().items)
		if (item.type == type && item.place == Place::Bag) count += item.num;
	return num >= 0 && count >= num;
}

bool take(Player& player, int type, int num) {
	if (!has(player, type, num)) return false;
	auto& items = player.state<BagState>().items;
	for (auto& item : items) {
		if (item.type != type || item.place != Place::Bag) continue;
		int some = std::min(num, item.num);
		item.num -= some;
		num -= some;
	}
	std::erase_if(items, [](const Item& item) { return item.num <= 0; });
	return true;
}

Item* findItem(Player& player, int id) {
	auto& items = player.state<BagState>().items;
	auto found = std::find_if(items.begin(), items.end(), [id](const Item& item) { return item.id == id; });
	return found == items.end() ? nullptr : &*found;
}

void writeItem(MessageWriter& out, const Item& item) {
	const GoodsRow& row = mirevale::Config::Goods[item.type];
	std::vector<std::tuple<int, int, int, int, int>> lines;
	double power = 0;
	if (row.type == 1) {
		constexpr int mainGroup = 1;
		int number = 0;
		for (const auto& attribute : attributes) {
			++number;
			int value = item.gear.strengthened(row.*attribute.value);
			if (value > 0) lines.push_back({mainGroup, number, value, 0, 0});
			power += value * attribute.power;
		}
		constexpr int washGroup = 3;
		for (const auto& line : item.gear.wash) {
			lines.push_back({washGroup, line.property, line.value, line.colour, line.position});
			power += line.value * attributes[line.property - 1].power;
		}
	}
	// What belongs to expiry, god equipment and runes is still the same for all.
	constexpr int none = 0;
	out.write<"ihhiiciiicciccic">(item.id, serverId, platformId, item.type, row.icon_id, item.place, item.pet, item.num,
	                              none, item.gear.strength, row.color, static_cast<int>(power), none, none, none, none);
	out.list<"ccicc">(lines).write<"hc">(none, item.gear.refine);
}

void bagModule(Game& game) {
	game.answer(15001, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto place = static_cast<Place>(in.read<"c">());
		const auto& bag = player.state<BagState>();
		std::vector<Item> here;
		for (const auto& item : bag.items)
			if (item.place == place) here.push_back(item);
		auto used = std::count_if(bag.items.begin(), bag.items.end(),
		                          [](const Item& item) { return item.place == Place::Bag; });
		out.write<"c">(place).list(here, [&](const Item& item) { writeItem(out, item); });
		constexpr int smelted = 0;
		out.write<"hhii">(used, bag.size, smelted, expansionPrice(bag));
	});
}

} // namespace localserver
