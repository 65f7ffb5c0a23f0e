#include "localserver/activities/activity/Ladder.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pay/recharge/cards.h"

namespace localserver {

namespace {

/// The gifts that a player has had for the first top-up: one at once, and one on each of three days.
struct FirstChargeState {
	static constexpr const char* name = "firstCharge";
	std::set<int> taken;

	FIELDS(taken);
};

constexpr int type = 33, days = 3;
constexpr int topUpGift = 1, monthCard = 6;
/// What stands for the gift of the first top-up among those that were taken, beside the days.
constexpr int once = 0;

/// What is given on a day for the first top-up, or at once: it grows with the player.
int giftOf(const Player& player, int day) {
	constexpr int first = 330'601, levelsEach = 50, steps = 6;
	return first + (days + 1) * std::min(player.level / levelsEach, steps - 1) + day;
}

Sign signOfDay(Game& game, Player& player, int day) {
	const auto& payments = player.state<LedgerState>().payments;
	return signOf(player.state<FirstChargeState>().taken.contains(day),
	              !payments.empty() && game.today() >= dayOf(payments.front().time) + day - 1);
}

/// What a player's first top-up brings, whenever it was.
void addTopUpGift(Game& game) {
	auto signFor = [](const Player& player) {
		return signOf(player.state<FirstChargeState>().taken.contains(once),
		              !player.state<LedgerState>().payments.empty());
	};
	addActivity(game, {.type = topUpGift, .days = 2, .waits = [signFor](Player& player) {
		                   return signFor(player) == Sign::Ready;
	                   }});
	game.answer(30050, [&game, signFor](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"iic">(secondsLeft(game, topUpGift), giftOf(player, once), signFor(player));
	});
	game.answer(30051, [&game, signFor](Player& player, MessageReader&, MessageWriter& out) {
		enum { Done = 1, NotYet = 5, Taken, Over };
		const Sign sign = signFor(player);
		out.write<"c">(!runOf(game, topUpGift) ? Over
		               : sign == Sign::NotYet  ? NotYet
		               : sign == Sign::Taken   ? Taken
		                                       : Done);
		if (!runOf(game, topUpGift) || sign != Sign::Ready) return;
		player.state<FirstChargeState>().taken.insert(once);
		give(player, unpack(player, giftOf(player, once), game.chance));
	});
}

/// The month card runs from its purchase on.
void addMonthCard(Game& game) {
	addActivity(game, {.type = monthCard, .ownRun = [](Player& player) {
		                   return Round{.end = midnightOf(player.state<CardState>().lastDay + 1)};
	                   }});
}

} // namespace

void addFirstCharge(Game& game) {
	addTopUpGift(game);
	addMonthCard(game);
	// It waits for the player.
	constexpr int aYear = 365 * oneDay;
	addActivity(game, {.type = type,
	                   .waits =
	                       [&](Player& player) {
		                       for (int day = 1; day <= days; ++day)
			                       if (signOfDay(game, player, day) == Sign::Ready) return true;
		                       return false;
	                       },
	                   .ownRun =
	                       [&game](Player& player) {
		                       const auto& taken = player.state<FirstChargeState>().taken;
		                       const bool waits = std::distance(taken.upper_bound(once), taken.end()) < days;
		                       return waits ? Round{.end = game.now() + aYear} : Round{};
	                       }});
	game.answer(30405, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"h">(days);
		for (int day = 1; day <= days; ++day)
			out.write<"cci">(day, newSign(signOfDay(game, player, day)), giftOf(player, day));
	});
	game.answer(30406, [&](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int done = 1, notYet = 5, hadIt = 6;
		const int day = in.read<"c">();
		const Sign sign = day < 1 || day > days ? Sign::NotYet : signOfDay(game, player, day);
		out.write<"c">(sign == Sign::Ready ? done : sign == Sign::NotYet ? notYet : hadIt);
		if (sign != Sign::Ready) return;
		player.state<FirstChargeState>().taken.insert(day);
		give(player, unpack(player, giftOf(player, day), game.chance));
	});
}

} // namespace localserver
