#include "localserver/Daily.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pay/ledger/Ledger.h"

namespace localserver {

namespace {

/// The multiplier that a player has turned, in tenths, which its next top-up uses up, also when the wheel is gone.
struct RebateWheelState {
	static constexpr const char* name = "rebateWheel";
	Daily spins;
	int multiplier = 0;
	FIELDS(spins, multiplier);
};

constexpr int rebateWheel = 31, spinsADay = 5, rebatePrice = 100;
constexpr int multipliers[] = {12, 12, 12, 12, 16, 16, 16, 20, 20, 22, 30};

} // namespace

void rebateWheelModule(Game& game) {
	addActivity(game, {.type = rebateWheel, .days = 2, .waits = [&game](Player& player) {
		                   return player.state<RebateWheelState>().spins.used(game) == 0;
	                   }});
	game.answer(30380, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = player.state<RebateWheelState>();
		const bool free = state.spins.used(game) == 0;
		out.write<"ccici">(state.multiplier, state.spins.left(game, spinsADay), free ? 0 : rebatePrice, free,
		                   secondsLeft(game, rebateWheel));
	});
	game.answer(30381, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = player.state<RebateWheelState>();
		const bool free = state.spins.used(game) == 0;
		const Play result = secondsLeft(game, rebateWheel) == 0             ? Play::Over
		                    : state.spins.left(game, spinsADay) == 0        ? Play::NoRebates
		                    : !free && !pay(player, {.golds = rebatePrice}) ? Play::NoDiamonds
		                                                                    : Play::Done;
		if (result == Play::Done) {
			state.spins.use(game);
			state.multiplier = game.chance.pick(multipliers);
		}
		out.write<"c">(result);
	});
	onPayment(game, [&game](Player& player, const Payment& payment) {
		auto& state = player.state<RebateWheelState>();
		if (state.multiplier == 0 || payment.golds <= 0) return;
		const int64_t rebate = int64_t{payment.golds} * std::exchange(state.multiplier, 0) / 10;
		sendMail(game, player, {.text = "转盘说话算话：这是你的充值返利。", .money = {.golds = rebate}});
	});
}

} // namespace localserver
