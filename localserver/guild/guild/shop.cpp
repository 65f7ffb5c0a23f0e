/*
 * Answers the shop's orders: showing the offers, drawing new ones, buying, and raising the shop's
 * level. No list of offers is stored. It is worked out from the ware table, the shop's level and a
 * seed each time it is needed, so that showing and buying agree on it. Wares and draws are paid
 * from the player's own contribution, the upgrade from the guild's money.
 */
#include "localserver/guild/guild/members.h"
#include "localserver/pets/pet/crystals.h"

/// The guild's shop: goods for contribution, which each member gets drawn anew every day.
namespace localserver {

namespace {

using enum GuildResult;

// The price is for the whole lot of num pieces: 20 of 61001 cost 30 together, not 30 each.
struct Ware {
	int type, num, price;
	/// The level of the shop that has it.
	int level;
};
/// From the first level on there are more than are offered at once, so that other goods can always be brought.
constexpr Ware wares[] = {
    {61001, 20, 30, 1},  {anyCrystal, 10, 30, 1}, {63001, 10, 30, 1}, {61003, 1, 40, 1},   {10201, 1, 25, 1},
    {10202, 1, 60, 1},   {61002, 5, 60, 1},       {64001, 2, 80, 1},  {1022, 2, 100, 1},   {400101, 1, 80, 1},
    {400501, 1, 120, 1}, {61004, 3, 120, 2},      {10203, 1, 150, 3}, {65001, 10, 120, 4}, {400901, 1, 120, 6},
    {391011, 1, 220, 8}, {391012, 1, 300, 10},
};
constexpr int priceOfDraw = 20, offers = 9;

int priceOfUpgrade(const Guild& guild) { return 600 * guild.shop; }

/// What the shop offers to a player today.
std::vector<Ware> offersFor(const Game& game, const Guild& guild, Player& player) {
	const auto& life = player.state<GuildLife>();
	std::vector<Ware> all;
	for (const auto& ware : wares)
		if (ware.level <= guild.shop) all.push_back(fitted(player, ware));
	// The seed is made of the player, the day and the draws used, so at an unchanged shop level
	// the same list comes out until one of them changes. Player 7 on day 3 starts with 700300, and
	// after one draw with 700301. At level 1, two of eleven wares are taken out to leave nine.
	engine::Random chance(static_cast<uint64_t>(player.id) * 100'000 + static_cast<uint64_t>(game.today()) * 100 +
	                      static_cast<uint64_t>(life.draws.used(game)));
	while (all.size() > offers) chance.draw(all);
	return all;
}

void writeOffers(MessageWriter& out, const std::vector<Ware>& all) {
	out.list(all, [&](const Ware& ware) { out.write<"ii">(ware.type, ware.price); });
}

} // namespace

void answerShop(Game& game) {
	game.answer(18007, [&](Player& player, MessageReader&, MessageWriter& out) {
		const Guild* guild = guildOf(game, player);
		out.write<"ci">(guild ? Done : NoGuild, player.state<GuildLife>().build);
		if (!guild) return;
		writeOffers(out, offersFor(game, *guild, player));
		out.write<"ii">(priceOfUpgrade(*guild), priceOfDraw);
	});
	game.answer(18008, [&](Player& player, MessageReader&, MessageWriter& out) {
		const Guild* guild = guildOf(game, player);
		auto& life = player.state<GuildLife>();
		auto result = !guild ? NoGuild : life.build < priceOfDraw ? NoContribution : Done;
		if (result == Done) {
			life.build -= priceOfDraw;
			// Counted before the offers are written, since the count is part of the seed: the
			// reply then holds the new list. A refused draw sends the old one again.
			life.draws.use(game);
		}
		out.write<"c">(result);
		writeOffers(out, guild ? offersFor(game, *guild, player) : std::vector<Ware>());
	});
	game.answer(18009, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int type = in.read<"i">();
		const Guild* guild = guildOf(game, player);
		auto& life = player.state<GuildLife>();
		const auto all = guild ? offersFor(game, *guild, player) : std::vector<Ware>();
		const auto ware = std::ranges::find(all, type, &Ware::type);
		// The price may be looked at only after the check for the end, where there is no ware to
		// read.
		auto result = !guild ? NoGuild : ware == all.end() ? SoldOut : life.build < ware->price ? NoContribution : Done;
		if (result == Done) {
			life.build -= ware->price;
			put(player, type, ware->num);
		}
		out.write<"ciic">(result, life.build, type, result == Done ? ware->num : 0);
	});
	game.answer(18010, [&](Player& player, MessageReader&, MessageWriter& out) {
		Guild* guild = guildOf(game, player);
		auto result = !guild                                  ? NoGuild
		              : !leads(*guild, player)                ? NoRight
		              : guild->shop >= highestGuild           ? Highest
		              : guild->shop >= guild->level           ? GuildTooLow
		              : guild->money < priceOfUpgrade(*guild) ? NoFunds
		                                                      : Done;
		if (result == Done) {
			// Taken before the level rises, because the price depends on it: going from level 3 to
			// 4 costs 1800, the next step 2400.
			guild->money -= priceOfUpgrade(*guild);
			++guild->shop;
			tellMembers(game, *guild, player.id);
		}
		out.write<"cci">(result, guild ? guild->shop : 0, guild ? guild->money : 0);
	});
}

} // namespace localserver
