/*
 * Melts equipment from the bag into furnace points and spends these on new pieces. 16002 melts,
 * 16010 shows the current offer, 16011 buys it, 16012 replaces it and 16013 forges god equipment.
 * Points and offer live in the player's FurnaceState, which all five answers share. An offer has
 * to be drawn by 16010 or 16012 before 16011 can sell anything. The handlers settle whether a
 * request can be met before they take points or pieces.
 */
#include "localserver/items/furnace/Furnace.h"

#include "config/Equipment.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/equip/worth.h"
#include "pieces/EquipFireUtils.h"
#include "player/GoodsUtils.h"

namespace localserver {

namespace {

namespace GoodsUtils = mirevale::GoodsUtils;

// These numbers are written to the client as they are, so a changed value changes what the client
// understands.
enum class FurnaceResult {
	Failed = 0,
	Success = 1,
	NotInBag = 3,
	NotSmeltable = 9,
	NoPoints = 10,
	NoDiamonds = 11,
	NoPiece = 12,
	NoPrestige = 23
};
constexpr int freeOffers = 3, offerPrice = 20;

// A piece of level 40 and color 3 melts to (40 + 10) * (3 + 1) = 200 points, while buying the same
// piece costs 1000.
int pointsFor(const Config::GoodsRow& row) { return (row.lv + 10) * (row.color + 1); }
int priceOf(const Config::GoodsRow& row) { return 5 * pointsFor(row); }

/// Equipment for pets of about a level, of any quality up to purple.
int drawPiece(int level, engine::Random& chance) {
	// The lower of two draws counts, which makes good pieces rarer: quality 3 needs a 3 in both.
	int quality = std::min(chance.between(1, 3), chance.between(1, 3));
	// The level window is open below and closed above: at level 50, pieces of level 31 to 60 fit.
	// When none has the drawn quality, the result is 0.
	std::vector<int> fitting;
	for (const auto& row : Config::Goods)
		if (row.type == GoodsUtils::EQUIP && !row.fashion && row.color == quality && row.lv <= level + 10 &&
		    row.lv > level - 20)
			fitting.push_back(row.goods_type);
	return fitting.empty() ? 0 : chance.pick(fitting);
}

/// The god equipment that the forge makes for a role, or nothing.
const Config::GodPiece* godPiece(const Player& player, int type, int godType) {
	int tier = mirevale::EquipFireUtils::sortBuildGodEquipLv(player.level);
	for (const auto& piece : Config::GodGoods[tier].pieces)
		if (piece.type_id == type && piece.god_type == godType) return &piece;
	return nullptr;
}

// Takes the piece found by godPiece, where null means that there is none to make. Points are
// compared before prestige is paid, because pay already takes the money; after it nothing may fail
// any more.
FurnaceResult forgeGod(Player& player, const Config::GodPiece* piece) {
	using enum FurnaceResult;
	if (!piece) return NoPiece;
	const auto* cost = Config::GodGoodsCost.find(Config::Goods[piece->type_id].lv);
	if (!cost) return NoPiece;
	// Prices are listed by god type from 1 on, hence the shift by one; at() throws for a type
	// outside the list.
	const auto& price = cost->prices.at(static_cast<size_t>(piece->god_type - 1));
	auto& furnace = player.state<FurnaceState>();
	if (furnace.points < price.smelting) return NoPoints;
	if (!pay(player, {.popular = price.prestige})) return NoPrestige;
	furnace.points -= price.smelting;
	putGod(player, *piece);
	return Success;
}

} // namespace

void putGod(Player& player, const Config::GodPiece& piece) {
	put(player, piece.type_id);
	// Relies on put having appended the new piece at the end of the bag, so nothing may be added
	// between these two lines.
	auto& gear = player.state<BagState>().items.back().gear;
	gear.godLevel = 1;
	for (const auto& property : piece.properties)
		gear.god.push_back({GoodsUtils::GoodsPropArrKeyNum(property.key), property.value});
}

void furnaceModule(Game& game) {
	using enum FurnaceResult;
	game.answer(16002, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		auto& bag = player.state<BagState>();
		std::vector<engine::Key> keys;
		// One unfit key spoils the whole request: the loop only gathers sums, and the bag stays
		// untouched unless the result is still Success at the end. A key that is sent twice counts
		// once.
		FurnaceResult result = Success;
		int gained = 0, stones = 0, refined = 0;
		for (const auto& key : in.list<"k">()) {
			const Item* item = findItem(player, key);
			if (!item || item->place != Place::Bag)
				result = NotInBag;
			else if (const auto& row = Config::Goods[item->type];
			         row.type != GoodsUtils::EQUIP || row.fashion || item->gear.holdsRune())
				result = NotSmeltable;
			else if (std::ranges::find(keys, key) == keys.end()) {
				keys.push_back(key);
				gained += pointsFor(row);
				stones += item->gear.stones;
				refined += refineStones(item->gear);
			}
		}
		// An empty request has met no fault in the loop but must not pass as a success.
		if (keys.empty() && result == Success) result = Failed;
		std::vector<int> found;
		if (result == Success) {
			did(game, player, Deed::SmeltGear, static_cast<int>(keys.size()));
			// The sums were taken from the items beforehand, since the pieces and their gear are
			// gone after this.
			std::erase_if(bag.items, [&](const Item& item) { return std::ranges::find(keys, item.key) != keys.end(); });
			player.state<FurnaceState>().points += gained;
			std::vector<Goods> back;
			if (stones > 0) back.push_back({strengthStone, stones});
			if (refined > 0) back.push_back({refineStone, refined});
			if (!back.empty()) give(player, back);
			constexpr int rare = 20;
			if (game.chance.between(1, rare) == 1) found.push_back(drawPiece(player.level, game.chance));
			for (int type : found) put(player, type);
		}
		out.write<"ci">(result, result == Success ? gained : 0).list(found, [&](int type) {
			const auto& row = Config::Goods[type];
			// The level is capped at 127, the most that a signed byte holds.
			out.write<"ihhcc">(type, serverId, platformId, std::min(row.lv, 127), row.color);
		});
	});

	game.answer(16010, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& furnace = player.state<FurnaceState>();
		if (std::exchange(furnace.day, game.today()) != furnace.day) furnace.fresh = 0;
		// The offer is kept in the state, so asking again shows the same piece until 16012 draws
		// another.
		if (furnace.offer == 0) furnace.offer = drawPiece(player.level, game.chance);
		// Paid offers raise the count as well, so it can pass the free ones; without the lower
		// bound, a count of 5 would show -2 left.
		int left = std::max(0, freeOffers - furnace.fresh);
		out.write<"ciii">(left, left > 0 ? 0 : offerPrice, priceOf(Config::Goods[furnace.offer]), furnace.points);
		writeItem(out, {.type = furnace.offer});
	});
	game.answer(16011, [](Player& player, MessageReader&, MessageWriter& out) {
		auto& furnace = player.state<FurnaceState>();
		const auto& row = Config::Goods[furnace.offer];
		FurnaceResult result = furnace.offer == 0 ? NoPiece : furnace.points < priceOf(row) ? NoPoints : Success;
		// The price is worked out from the offer in the state, not from anything the client sends.
		if (result == Success) {
			furnace.points -= priceOf(row);
			put(player, furnace.offer);
		}
		// Clients know what was offered.
		out.write<"cicc">(result, 0, 0, 0);
	});
	game.answer(16012, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& furnace = player.state<FurnaceState>();
		if (std::exchange(furnace.day, game.today()) != furnace.day) furnace.fresh = 0;
		// pay runs only when no free offer is left. If it fails, both the count and the old offer
		// stay.
		bool good = furnace.fresh < freeOffers || pay(player, {.golds = offerPrice});
		if (good) {
			++furnace.fresh;
			furnace.offer = drawPiece(player.level, game.chance);
		}
		out.write<"c">(good ? Success : NoDiamonds);
	});
	game.answer(16013, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto [type, godType] = in.read<"ic">();
		const FurnaceResult result = forgeGod(player, godPiece(player, type, godType));
		out.write<"ciii">(result, type, player.popular, player.state<FurnaceState>().points);
	});
}

} // namespace localserver
