#include "localserver/activities/Calendar.h"
#include "localserver/bag/Bag.h"
#include "localserver/gem/Gems.h"
#include "localserver/magicJewel/Treasure.h"
#include "localserver/pets/Pets.h"
#include "localserver/pets/runes.h"
#include "localserver/standings.h"

#include <span>

namespace localserver {

namespace {

constexpr int activity = 19, kinds = 4, rankedPlayers = 10;
/// What the exchange is paid with.
constexpr int pearl = 67'001;

struct Row {
	int type, num, price;
};
constexpr Row shop[] = {{pearl, 1, 60}, {61003, 10, 180}, {63001, 100, 150}, {64001, 20, 220}};
/// Divine equipment, which shines.
constexpr Row exchange[] = {{140'101, 1, 20}, {140'201, 1, 20}, {140'301, 1, 25}, {140'401, 1, 25}, {140'501, 1, 30}, {140'601, 1, 30}};

/// Each time it runs, the promotion looks at something else.
int kindOf(Game& game) {
	constexpr int week = 7 * 24 * 3600;
	return secondsLeft(game, activity) == 0 ? 0 : 1 + static_cast<int>(runOf(game, activity).start / week) % kinds;
}

/// What players are compared by: the levels of badges, the treasure's stars, the stones or the levels of the pets that
/// fight.
int valueOf(const Player& player, int kind) {
	int sum = 0;
	if (kind == 1)
		for (int badge = 1; badge <= 10; ++badge) sum += player.state<GemState>().total(badge);
	else if (kind == 2)
		sum = player.level < TreasureState::openLevel ? 0 : player.state<TreasureState>().stars;
	else
		for (const Pet* pet : fightingPets(player)) {
			if (kind == 4) sum += pet->level;
			constexpr int levels = 100;
			if (kind == 3)
				for (auto [place, rune] : pet->runes) sum += rune % levels;
		}
	return sum;
}

std::vector<Standing> ranking(Game& game, int kind) {
	return standings(game, [kind](const Player& player) { return valueOf(player, kind); });
}

/// Sells so many rows at once, for diamonds or for pearls.
void sell(Game& game, Player& player, MessageReader& in, MessageWriter& out, std::span<const Row> rows, bool forPearls) {
	enum { Failed, Done, Over, NoDiamonds, NoPearls };
	constexpr int most = 999;
	const auto [type, num, count] = in.read<"iii">();
	auto row = std::ranges::find_if(rows, [&](const Row& each) { return each.type == type && each.num == num; });
	int result = Done;
	if (row == rows.end() || count < 1 || count > most)
		result = Failed;
	else if (secondsLeft(game, activity) == 0)
		result = Over;
	else if (forPearls ? !take(player, pearl, row->price * count) : !pay(player, {.golds = int64_t{row->price} * count}))
		result = forPearls ? NoPearls : NoDiamonds;
	out.write<"c">(result);
	if (result == Done) give(player, type, num * count);
}

} // namespace

void promotionModule(Game& game) {
	addActivity(game, {.type = activity, .days = 4});
	game.answer(53000, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const int kind = kindOf(game), place = kind > 0 ? placeOf(ranking(game, kind), player) : 0;
		out.write<"cici">(kind, secondsLeft(game, activity), place > rankedPlayers ? 0 : place, valueOf(player, kind));
		for (std::span<const Row> rows : {std::span<const Row>(shop), std::span<const Row>(exchange)})
			out.list(rows, [&](const Row& row) { out.write<"iii">(row.type, row.num, row.price); });
	});
	game.answer(53001, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		sell(game, player, in, out, shop, false);
	});
	game.answer(53002, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		sell(game, player, in, out, exchange, true);
	});
	game.answer(53003, [&game](Player&, MessageReader&, MessageWriter& out) {
		const int kind = kindOf(game);
		auto all = ranking(game, kind);
		if (kind == 0) all.clear();
		if (all.size() > rankedPlayers) all.resize(rankedPlayers);
		out.write<"c">(kind);
		out.list(all, [&](const Standing& each) {
			out.write<"ihhsic">(each.player->id, serverId, platformId, each.player->name, each.value, each.place);
		});
	});
}

} // namespace localserver
