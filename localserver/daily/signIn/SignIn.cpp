#include "localserver/items/bag/PrizeSteps.h"

namespace localserver {

namespace {

/// The days in a row on which a player was there. Whoever has missed one, or has had all gifts, begins anew.
struct FiveRegisterState {
	static constexpr const char* name = "fiveRegister";
	int lastDay = 0, row = 0;
	/// The days whose gifts were taken; 6 is the final one.
	std::set<int> taken;

	FIELDS(lastDay, row, taken);
};

constexpr int days = 5, finalDay = 6, finalGift = 300'021;
/// Eggs, and between them bags that open without a key.
constexpr int dayGoods[days] = {1022, 10'100, 391'017, 330'016, 391'019};

FiveRegisterState& rowOn(int day, Player& player) {
	auto& state = player.state<FiveRegisterState>();
	if (state.lastDay == day) return state;
	if (state.taken.size() == finalDay || state.lastDay != day - 1) state = {};
	state.row = std::min(state.row + 1, days);
	state.lastDay = day;
	return state;
}

Sign signOfDay(const FiveRegisterState& state, int day) {
	return signOf(state.taken.contains(day), state.row >= std::min(day, days));
}

} // namespace

void signInModule(Game& game) {
	game.answer(30400, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = rowOn(game.today(), player);
		out.write<"ci">(newSign(signOfDay(state, finalDay)), finalGift);
		int day = 0;
		out.list(dayGoods, [&](int goods) {
			++day;
			out.write<"cci">(day, newSign(signOfDay(state, day)), goods);
		});
	});
	game.answer(30401, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int day = in.read<"c">();
		auto& state = rowOn(game.today(), player);
		const bool good = day >= 1 && day <= finalDay && signOfDay(state, day) == Sign::Ready;
		out.write<"c">(good);
		if (!good) return;
		state.taken.insert(day);
		if (day == finalDay)
			give(player, unpack(player, finalGift, game.chance));
		else
			give(player, dayGoods[day - 1]);
	});
}

} // namespace localserver
