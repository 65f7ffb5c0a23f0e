/*
 * Runs two events that share one set of prizes: a gift for each day, chests for today's
 * activeness, gifts for top-ups, and offers with a limit. answerFeast is instantiated for each
 * event's state type, and overloads of stateOf and leftOf chosen by that type settle when a run
 * begins and ends: one starts for a single player after a long absence, the other follows the
 * calendar. The signOf functions judge a prize, answerTo turns that into a result, and hasGift
 * uses the same signs to tell the hub that something waits.
 */
#include "localserver/daily/heroReturn/HeroReturn.h"

#include "localserver/activities/activity/Calendar.h"
#include "localserver/daily/dailyTasks/DailyTasks.h"
#include "localserver/items/bag/PrizeSteps.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

// Sent to the client as a number, so the order of the values is part of the protocol.
enum class FeastResult { Failed, Done, Over, Taken, NotYet, NoMore, NoDiamonds, NoCoins };

/// The gifts that open with what a player has done for its tasks today.
struct Chest {
	// The activeness needed, which is also how the client names the chest. The award is given as
	// it is, while the gifts for days and top-ups are unpacked first.
	int value, award;
};
constexpr Chest feastChests[] = {{20, 391'004}, {40, 10'102}, {60, 1022}, {80, 10'103}, {100, 391'018}};

/// The diamonds of a top-up at once, and of all together, with their gifts.
struct Charge {
	int golds, gift;
};
constexpr Charge charges[] = {{3000, 330'512}, {10'000, 330'515}};

struct Offer {
	// Golds and coins are the price, and most is how many times a player may buy it in one run.
	// The full price is only sent for display; nothing is charged by it.
	int type, num, golds, coins, full, most;
};
// An offer's number is its place here counted from 1, and purchases are saved under it. Inserting
// or reordering during a run would move players' counts to other offers.
constexpr Offer offers[] = {
    {61'003, 10, 160, 0, 400, 5},  {391'018, 1, 90, 0, 300, 3},         {anyCrystal, 20, 0, 60'000, 200'000, 5},
    {63'001, 100, 200, 0, 400, 5}, {61'001, 50, 0, 75'000, 150'000, 5}, {64'001, 20, 240, 0, 400, 3}};

/// What tells the two events apart.
struct Kind {
	/// Its number in the hub.
	int type;
	// Both are bases: messages are numbered firstMessage + 1 to + 32 with gaps, and the gift of
	// day n is firstGift + n - 1, so day 3 of the first event brings 330,503.
	int firstMessage, firstGift;
	/// How long it lasts; each day has its gift.
	int days;
	// Whether the first answer starts with the days of absence. This is tested at run time, so
	// both state types need awayDays to compile.
	bool tellsAbsence;
};
constexpr Kind heroReturn{36, 54'000, 330'501, 7, true}, mergerFeast{37, 55'000, 330'321, 5, false};

/// The event of returning players, whose last day ends at midnight. One that lies ahead since the clock was set back
/// doesn't run.
Round runOf(const Game& game, const HeroReturnState& state) {
	// A start of 0 means that the player was never welcomed; the empty round then stands for no
	// run.
	if (state.began == 0 || state.began > game.now()) return {};
	// Counted from the day and not from the hour: a run begun at any time on day 100 ends at
	// midnightOf(107).
	return {state.began, midnightOf(dayOf(state.began) + heroReturn.days)};
}
/// How long it still runs.
int leftOf(const Game& game, const HeroReturnState& state) { return secondsLeft(game, runOf(game, state)); }
/// The other one follows the calendar.
int leftOf(Game& game, const MergerFeastState&) { return secondsLeft(game, mergerFeast.type); }

/// What a player has done in the present run.
HeroReturnState& stateOf(Game&, Player& player, const HeroReturnState*) { return player.state<HeroReturnState>(); }
// Clears what was claimed once the calendar shows a run with another start. Between runs the old
// state stays, and claims are refused because no time is left.
MergerFeastState& stateOf(Game& game, Player& player, const MergerFeastState*) {
	auto& state = player.state<MergerFeastState>();
	if (const Round run = runOf(game, mergerFeast.type); run && run.start != state.began) {
		state = {};
		state.began = run.start;
	}
	return state;
}
// The null pointer only carries the type that picks the overload; neither stateOf reads it.
template <class State>
State& feastOf(Game& game, Player& player) {
	return stateOf(game, player, static_cast<const State*>(nullptr));
}

// A day's gift stays ready from its day on, so one that was missed can still be claimed later in
// the run.
Sign signOfDay(const FeastState& state, const Player& player, int number) {
	return signOf(state.days.contains(number), daysSince(player, dayOf(state.began)) >= number);
}

// Chests are recorded by day and value together: the one for 40 on day 20,000 is kept as
// 20,000,040. The same chest can thus be opened again the next day. Values have to stay below
// 1000, or keys of different days could meet.
Sign signOfChest(Game& game, const FeastState& state, Player& player, const Chest& chest) {
	// A new day brings new tasks.
	return signOf(state.chests.contains(game.today() * 1000 + chest.value), activenessOf(game, player) >= chest.value);
}

// Kind 1 looks at the largest single payment since the start, kind 2 at their sum. Five payments
// of 2000 leave the first at 2000 of 3000, but bring the second to its 10,000. The kind indexes
// charges, so callers have to pass 1 or 2.
Sign signOfCharge(const FeastState& state, const Player& player, int kind) {
	int64_t paid = 0;
	for (const auto& payment : paymentsSince(player, state.began))
		paid = kind == 1 ? std::max<int64_t>(paid, payment.golds) : paid + payment.golds;
	return signOf(state.charges.contains(kind), paid >= charges[kind - 1].golds);
}

/// What somebody is answered who claims a prize.
FeastResult answerTo(Sign sign, int secondsLeft) {
	using enum FeastResult;
	// The end of the event comes first, so after it even a gift that was taken is answered with
	// Over.
	return secondsLeft == 0 ? Over : sign == Sign::Taken ? Taken : sign == Sign::Ready ? Done : NotYet;
}

template <class State>
void answerFeast(Game& game, Kind kind) {
	using enum FeastResult;
	const int first = kind.firstMessage, days = kind.days;
	// The handler is called long after this function has returned, so it copies kind and days and
	// refers only to game.
	game.answer(first + 1, [=, &game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = feastOf<State>(game, player);
		if (kind.tellsAbsence) out.write<"h">(state.awayDays);
		out.write<"ih">(leftOf(game, state), daysSince(player, dayOf(state.began)));
		std::vector<std::tuple<int, int, int>> gifts;
		for (int number = 1; number <= days; ++number)
			gifts.push_back({number, kind.firstGift + number - 1, newSign(signOfDay(state, player, number))});
		out.list<"cic">(gifts);
	});
	game.answer(first + 2, [=, &game](Player& player, MessageReader& in, MessageWriter& out) {
		const int number = in.read<"c">();
		auto& state = feastOf<State>(game, player);
		// A number outside the event's days counts as NotYet, so it never reaches the record or
		// the gift ids.
		const Sign sign = number >= 1 && number <= days ? signOfDay(state, player, number) : Sign::NotYet;
		const FeastResult result = answerTo(sign, leftOf(game, state));
		if (result == Done) {
			state.days.insert(number);
			give(player, unpack(player, kind.firstGift + number - 1, game.chance));
		}
		out.write<"c">(result);
	});

	game.answer(first + 11, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = feastOf<State>(game, player);
		out.list(feastChests, [&](const Chest& chest) {
			out.write<"hic">(chest.value, chest.award, signOfChest(game, state, player, chest));
		});
	});
	game.answer(first + 12, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const auto* chest = std::ranges::find(feastChests, in.read<"h">(), &Chest::value);
		auto& state = feastOf<State>(game, player);
		if (chest == std::end(feastChests)) return void(out.write<"c">(Failed));
		const FeastResult result = answerTo(signOfChest(game, state, player, *chest), leftOf(game, state));
		if (result == Done) {
			state.chests.insert(game.today() * 1000 + chest->value);
			give(player, chest->award);
		}
		out.write<"c">(result);
	});

	game.answer(first + 21, [&game](Player& player, MessageReader&, MessageWriter& out) {
		for (int each : {1, 2})
			out.write<"iic">(charges[each - 1].golds, charges[each - 1].gift,
			                 signOfCharge(feastOf<State>(game, player), player, each));
	});
	game.answer(first + 22, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int each = in.read<"c">();
		auto& state = feastOf<State>(game, player);
		// Has to come before signOfCharge, which uses the number as an index.
		if (each != 1 && each != 2) return void(out.write<"c">(Failed));
		const FeastResult result = answerTo(signOfCharge(state, player, each), leftOf(game, state));
		if (result == Done) {
			state.charges.insert(each);
			give(player, unpack(player, charges[each - 1].gift, game.chance));
		}
		out.write<"c">(result);
	});

	game.answer(first + 31, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& bought = feastOf<State>(game, player).bought;
		int number = 0;
		out.list(offers, [&](const Offer& offer) {
			// Looks the number up without adding an entry; an offer that isn't there was bought 0
			// times.
			const auto found = bought.find(++number);
			out.write<"iiiiiihh">(number, fitted(player, offer).type, offer.num, offer.golds, offer.coins, offer.full,
			                      offer.most, found == bought.end() ? 0 : found->second);
		});
	});
	game.answer(first + 32, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int number = in.read<"i">();
		auto& state = feastOf<State>(game, player);
		// Checked before the number is used, both as an index and as a key that would otherwise be
		// added to the saved purchases.
		if (number < 1 || number > static_cast<int>(std::size(offers))) return void(out.write<"c">(Failed));
		const Offer& offer = offers[number - 1];
		int& bought = state.bought[number];
		// Payment is tried last, so nobody is charged when the event is over or the limit is
		// reached. Each offer costs either golds or coins, so its price tells which of them was
		// lacking: offer 3 costs 60,000 coins and no golds, and fails with NoCoins.
		const FeastResult result = leftOf(game, state) == 0                                    ? Over
		                           : bought >= offer.most                                      ? NoMore
		                           : pay(player, {.golds = offer.golds, .coins = offer.coins}) ? Done
		                           : offer.golds > 0                                           ? NoDiamonds
		                                                                                       : NoCoins;
		if (result == Done) {
			++bought;
			give(player, fitted(player, offer).type, offer.num);
		}
		out.write<"c">(result);
	});
}

template <class State>
bool hasGift(Game& game, Player& player, const Kind& kind) {
	const auto& state = feastOf<State>(game, player);
	// The signs below don't consider the time left, so without this an unclaimed gift would be
	// announced after the end. Offers aren't counted as gifts.
	if (leftOf(game, state) == 0) return false;
	for (int number = 1; number <= kind.days; ++number)
		if (signOfDay(state, player, number) == Sign::Ready) return true;
	return signOfCharge(state, player, 1) == Sign::Ready || signOfCharge(state, player, 2) == Sign::Ready ||
	       std::ranges::any_of(
	           feastChests, [&](const Chest& each) { return signOfChest(game, state, player, each) == Sign::Ready; });
}

/// Welcomes a player who hasn't been there for a week.
void perhapsWelcome(const Game& game, Player& player) {
	constexpr int week = 7;
	const auto& days = player.state<LedgerState>().days;
	auto& state = player.state<HeroReturnState>();
	// The last recorded day must be today; until it is, the gap to the day before it says nothing
	// about this return.
	if (days.size() < 2 || *days.rbegin() != game.today()) return;
	// Days 100 and 107 give 7, which is enough; 100 and 106 give 6, which isn't.
	const int away = *days.rbegin() - *std::next(days.rbegin());
	// The gap stays the same all day while this runs every second. Without the test of the start,
	// each run would wipe what the player has claimed since the welcome.
	if (away < week || (state.began != 0 && dayOf(state.began) == game.today())) return;
	state = {};
	state.began = game.now();
	state.awayDays = away;
}

} // namespace

void heroReturnModule(Game& game) {
	answerFeast<HeroReturnState>(game, heroReturn);
	answerFeast<MergerFeastState>(game, mergerFeast);
	// This event has no common dates, so the hub asks for each player's own run.
	addActivity(game, {.type = heroReturn.type,
	                   .waits = [&](Player& player) { return hasGift<HeroReturnState>(game, player, heroReturn); },
	                   .ownRun = [&](Player& player) { return runOf(game, player.state<HeroReturnState>()); }});
	addActivity(game, {.type = mergerFeast.type, .days = mergerFeast.days, .waits = [&](Player& player) {
		                   return hasGift<MergerFeastState>(game, player, mergerFeast);
	                   }});
	game.everySecond([&](int) {
		for (Player* player : game.playersIn()) perhapsWelcome(game, *player);
	});
}

} // namespace localserver
