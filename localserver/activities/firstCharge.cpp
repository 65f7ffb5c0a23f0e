#include "localserver/activities/Calendar.h"
#include "localserver/bag/Bag.h"
#include "localserver/ledger/Ledger.h"

namespace localserver {

namespace {

/// The gifts that follow a player's first top-up, one a day.
struct FirstChargeState {
	static constexpr const char* name = "firstCharge";
	std::set<int> taken;

	void fields(auto&& field) { field("taken", taken); }
};

constexpr int type = 33, days = 3, firstGift = 330'002;

/// 0 not yet, 1 ready, 2 taken.
int stateOfDay(Game& game, Player& player, int day) {
	if (player.state<FirstChargeState>().taken.contains(day)) return 2;
	const auto& payments = player.state<LedgerState>().payments;
	return !payments.empty() && game.today() >= dayOf(payments.front().time) + day - 1;
}

} // namespace

void addFirstCharge(Game& game) {
	// It waits for the player.
	constexpr int aYear = 365 * 24 * 3600;
	addActivity(game, {.type = type,
	                   .waits =
	                       [&](Player& player) {
		                       for (int day = 1; day <= days; ++day)
			                       if (stateOfDay(game, player, day) == 1) return true;
		                       return false;
	                       },
	                   .ownTime =
	                       [](Player& player) {
		                       return std::ssize(player.state<FirstChargeState>().taken) < days ? aYear : 0;
	                       }});
	game.answer(30405, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"h">(days);
		for (int day = 1; day <= days; ++day) out.write<"cci">(day, stateOfDay(game, player, day), firstGift + day - 1);
	});
	game.answer(30406, [&](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int done = 1, notYet = 5, hadIt = 6;
		const int day = in.read<"c">();
		const int state = day < 1 || day > days ? 0 : stateOfDay(game, player, day);
		out.write<"c">(state == 1 ? done : state == 0 ? notYet : hadIt);
		if (state != 1) return;
		player.state<FirstChargeState>().taken.insert(day);
		give(player, unpack(player, firstGift + day - 1, game.chance));
	});
}

} // namespace localserver
