/*
 * Lets players open sockets in equipment, put rune stones in, take them out and raise a stone's
 * level. The helper functions check the request, take the payment and change the items, and give
 * back a Result. The handlers registered in runeModule read the message, call a helper and write
 * that Result with the changed item. Raising is split: raise only charges and decides, while the
 * handler swaps the stone. Helpers move items about, so an item has to be looked up again by its
 * key after each change.
 */
#include "localserver/pets/pet/runes.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "player/GoodsUtils.h"

namespace localserver {

namespace {

/// The luck that tries to raise a stone have gathered, by the stone's type.
struct RuneState {
	static constexpr const char* name = "socketRunes";
	std::map<int, int> luck;
	FIELDS(luck);
};

// The numbers go out in the answers as they stand, so a value must not change its meaning.
enum Result {
	Failed = 0,
	Success = 1,
	Missing = 2,
	SameKind = 3,
	NoCoins = 4,
	NoStones = 5,
	Highest = 6,
	Empty = 7,
	NoHammer = 8,
	Closed = 9,
	NotYet = 10
};
// A type is the family times 100 plus the level: 400307 would be family 4003 at level 7.
constexpr int sockets = 4, levels = 100, lastFamily = 4004, highest = 15;

int levelOf(int stone) { return stone % levels; }
bool fits(int stone) { return isRune(stone) && stone / levels <= lastFamily; }
// Level 7 costs 14000 coins for each try, whether or not the try succeeds.
int coinsFor(int stone) { return 2000 * levelOf(stone); }
int luckFor(int stone) { return levelOf(stone); }

/// Opens the next socket of a piece: the first for coins, the others with tools.
int openSocket(Player& player, const engine::Key& key, int socket) {
	const Item* item = findItem(player, key);
	if (!item || Config::Goods[item->type].type != mirevale::GoodsUtils::EQUIP) return Missing;
	int open = static_cast<int>(item->gear.sockets.size());
	// With one socket open, asking for 1 or 5 fails, 2 goes on, and 3 is too early.
	if (socket > sockets || socket <= open) return Failed;
	if (socket > open + 1) return NotYet;
	constexpr int coins = 10'000, firstHammer = 10'301;
	if (socket == 1 && !pay(player, {.coins = coins})) return NoCoins;
	// Sockets 2, 3 and 4 take the items 10301, 10302 and 10303.
	if (socket > 1 && !take(player, firstHammer + socket - 2)) return NoHammer;
	// Taking the tool has moved the items.
	findItem(player, key)->gear.sockets.push_back(0);
	return Success;
}

int inlay(Player& player, const engine::Key& key, const engine::Key& stoneKey, int socket) {
	Item* item = findItem(player, key);
	const Item* stone = findItem(player, stoneKey);
	if (!item || !stone || stone->place != Place::Bag) return Missing;
	if (!fits(stone->type)) return NoStones;
	auto& stones = item->gear.sockets;
	if (socket < 1 || socket > std::ssize(stones)) return Closed;
	// Copied now, because the stone may be gone from the bag after takeFrom.
	int type = stone->type;
	// Families are compared, not levels, and the target socket counts too. An empty socket holds
	// 0.
	if (std::ranges::any_of(stones, [&](int other) { return other / levels == type / levels; })) return SameKind;
	int before = std::exchange(stones[static_cast<size_t>(socket - 1)], type);
	takeFrom(player, stoneKey, 1);
	if (before != 0) put(player, before);
	return Success;
}

/// Takes out one stone, or all.
int takeOut(Player& player, const engine::Key& key, int socket) {
	Item* item = findItem(player, key);
	if (!item) return Missing;
	std::vector<int> out;
	// The number counts empty sockets too, as it goes up before the stone is looked at. Socket 0
	// means all. Stones are gathered first, so that the bag changes only after the walk over the
	// sockets.
	for (int number = 1; int& stone : item->gear.sockets)
		if ((socket == 0 || socket == number++) && stone != 0) out.push_back(std::exchange(stone, 0));
	for (int stone : out) put(player, stone);
	return out.empty() ? Empty : Success;
}

/// Every try brings some luck; enough of it makes the next level sure.
int raise(Game& game, Player& player, const engine::Key& key) {
	const Item* item = findItem(player, key);
	if (!item || item->place != Place::Bag || !fits(item->type)) return Missing;
	int type = item->type;
	if (levelOf(type) >= highest) return Highest;
	if (!pay(player, {.coins = coinsFor(type)})) return NoCoins;
	// Luck belongs to the type, so all stones of one type share it. At level 7, a luck of 5 and a
	// draw of 2 reach the 7 needed, and the count starts again at 0.
	int& luck = player.state<RuneState>().luck[type];
	luck += game.chance.between(1, 3);
	if (luck < luckFor(type)) return Failed;
	luck = 0;
	return Success;
}

} // namespace

void runeModule(Game& game) {
	auto answerPiece = [](Player& player, MessageWriter& out, const engine::Key& key, int result) {
		out.write<"c">(result);
		if (result == Success) writeItem(out, *findItem(player, key));
	};
	game.answer(35001, [=](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"k">();
		int result = Missing;
		// One success decides the answer, whatever comes before or after it; otherwise the last
		// failure is told.
		for (auto [stone, socket] : in.list<"kc">())
			if (int done = inlay(player, key, stone, socket); result != Success) result = done;
		answerPiece(player, out, key, result);
	});
	game.answer(35004, [=](Player& player, MessageReader& in, MessageWriter& out) {
		auto [key, socket] = in.read<"kc">();
		answerPiece(player, out, key, takeOut(player, key, socket));
	});
	game.answer(35005, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto [key, socket] = in.read<"kc">();
		int result = openSocket(player, key, socket);
		out.write<"cI">(result, player.coins);
		if (result == Success) writeItem(out, *findItem(player, key));
	});
	game.answer(35002, [](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"k">();
		const Item* item = findItem(player, key);
		// Without an item the type is 0, and so are price and luck.
		int type = item ? item->type : 0;
		constexpr int none = 0;
		out.write<"k">(key).write<"iihhhh">(coinsFor(type), none, none, none, player.state<RuneState>().luck[type],
		                                    luckFor(type));
	});
	game.answer(35003, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"k">();
		int result = raise(game, player, key);
		out.write<"cI">(result, player.coins);
		if (result != Success) return;
		// One of a stack becomes another item.
		int next = findItem(player, key)->type + 1;
		takeFrom(player, key, 1);
		put(player, next);
		// The new stone may have joined a stack, so it is searched for by type.
		for (const auto& item : player.state<BagState>().items)
			if (item.type == next && item.place == Place::Bag) return writeItem(out, item);
	});
}

} // namespace localserver
