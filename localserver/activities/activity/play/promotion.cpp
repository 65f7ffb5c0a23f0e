#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/prizes.h"
#include "localserver/items/badge/Gems.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/furnace/Furnace.h"
#include "localserver/items/treasure/Treasure.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/runes.h"
#include "pieces/EquipFireUtils.h"

namespace localserver {

namespace {

constexpr int promotion = 19, kinds = 4, rankedPlayers = 10;
/// What the exchange is paid with.
constexpr int pearl = 67'001;

struct PromotionOffer {
	int type, num, price;
};
constexpr PromotionOffer promotionShop[] = {{pearl, 1, 60}, {61003, 10, 180}, {63001, 100, 150}, {64001, 20, 220}};
constexpr int pearlsForPiece = 25;

/// The god equipment for a player's level, in its finest form.
std::vector<const Config::GodPiece*> piecesFor(const Player& player) {
	constexpr int finest = 2;
	std::vector<const Config::GodPiece*> pieces;
	const int tier = mirevale::EquipFireUtils::sortBuildGodEquipLv(player.level);
	for (const auto& piece : Config::GodGoods[tier].pieces)
		if (piece.god_type == finest) pieces.push_back(&piece);
	return pieces;
}

/// Each time it runs, once a fortnight, the promotion looks at something else. 0 while it doesn't run.
int kindOf(const Round& run) { return run ? 1 + static_cast<int>(run.start / (2 * oneWeek)) % kinds : 0; }
int kindOf(Game& game) { return kindOf(runOf(game, promotion)); }

/// What players are compared by: the levels of badges, the treasure's stars, the stones or the levels of the pets that
/// fight.
int valueOf(const Player& player, int kind) {
	int sum = 0;
	if (kind == 1)
		for (int badge = 1; badge <= 10; ++badge) sum += player.state<GemState>().total(badge);
	else if (kind == 2)
		sum = player.mayOpen("treasure") ? player.state<TreasureState>().stars : 0;
	else
		for (const Pet* pet : fightingPets(player)) {
			if (kind == 4) sum += pet->level;
			constexpr int levels = 100;
			if (kind == 3)
				for (auto [place, rune] : pet->runes) sum += rune % levels;
		}
	return sum;
}

std::vector<Standing> promotionRanking(Game& game, int kind) {
	return standings(game, [kind](const Player& player) { return valueOf(player, kind); });
}

/// Sends the best their diamonds.
void rewardPromotion(Game& game, const Round& run) {
	sendPrizes(game, "促销排行", promotionRanking(game, kindOf(run)), rankedPlayers, [](int place) {
		constexpr int first[] = {1000, 600, 400}, others = 200;
		return Mail{.money = {.golds = place <= 3 ? first[place - 1] : others}};
	});
}

enum class PromotionResult { Failed, Done, Over, NoDiamonds, NoPearls };

/// Sells so many of a row at once.
void sell(Game& game, Player& player, MessageReader& in, MessageWriter& out) {
	using enum PromotionResult;
	constexpr int most = 999;
	const auto [type, num, count] = in.read<"iii">();
	auto row = std::ranges::find_if(promotionShop,
	                                [&](const PromotionOffer& each) { return each.type == type && each.num == num; });
	const PromotionResult result = row == std::end(promotionShop) || count < 1 || count > most ? Failed
	                               : secondsLeft(game, promotion) == 0                         ? Over
	                               : !pay(player, {.golds = int64_t{row->price} * count})      ? NoDiamonds
	                                                                                           : Done;
	out.write<"c">(result);
	if (result == Done) give(player, type, num * count);
}

/// Gives a piece of god equipment for pearls.
void exchange(Game& game, Player& player, MessageReader& in, MessageWriter& out) {
	using enum PromotionResult;
	const int type = std::get<0>(in.read<"iii">());
	const auto pieces = piecesFor(player);
	auto piece = std::ranges::find(pieces, type, [](const auto* each) { return each->type_id; });
	const PromotionResult result = piece == pieces.end()                  ? Failed
	                               : secondsLeft(game, promotion) == 0    ? Over
	                               : !take(player, pearl, pearlsForPiece) ? NoPearls
	                                                                      : Done;
	out.write<"c">(result);
	if (result != Done) return;
	putGod(player, **piece);
	constexpr int one = 1;
	player.push(MessageWriter(15006).write<"hii">(one, type, one));
}

} // namespace

void promotionModule(Game& game) {
	addActivity(game, {.type = promotion, .days = 4});
	whenOver(game, promotion, [&game](const Round& run) { rewardPromotion(game, run); });
	game.answer(53000, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const int kind = kindOf(game), place = kind > 0 ? placeOf(promotionRanking(game, kind), player) : 0;
		out.write<"cici">(kind, secondsLeft(game, promotion), place > rankedPlayers ? 0 : place, valueOf(player, kind));
		out.list(promotionShop, [&](const PromotionOffer& row) { out.write<"iii">(row.type, row.num, row.price); });
		constexpr int one = 1;
		out.list(piecesFor(player), [&](const auto* piece) { out.write<"iii">(piece->type_id, one, pearlsForPiece); });
	});
	game.answer(53001, [&game](Player& player, MessageReader& in, MessageWriter& out) { sell(game, player, in, out); });
	game.answer(53002,
	            [&game](Player& player, MessageReader& in, MessageWriter& out) { exchange(game, player, in, out); });
	game.answer(53003, [&game](Player&, MessageReader&, MessageWriter& out) {
		const int kind = kindOf(game);
		auto all = promotionRanking(game, kind);
		if (kind == 0) all.clear();
		if (all.size() > rankedPlayers) all.resize(rankedPlayers);
		out.write<"c">(kind);
		out.list(all, [&](const Standing& each) {
			out.write<"ksic">(each.player->key(), each.player->name, each.value, each.place);
		});
	});
}

} // namespace localserver
