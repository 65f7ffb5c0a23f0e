#include "localserver/activities/activity/Ladder.h"
#include "localserver/pay/ledger/Ledger.h"

namespace localserver {

namespace {

int64_t largestPayment(const Player& player, double since) {
	int64_t largest = 0;
	for (const auto& payment : paymentsSince(player, since)) largest = std::max<int64_t>(largest, payment.golds);
	return largest;
}

int64_t daysWithPayment(Player& player, const Round& run, int) {
	std::set<int> days;
	for (const auto& payment : paymentsSince(player, run.start)) days.insert(dayOf(payment.time));
	return std::ssize(days);
}

void writeSums(MessageWriter& out, Player&, const LadderSheet& sheet) {
	constexpr int one = 1;
	out.list(sheet.steps,
	         [&](const Step& step) { out.write<"hiiic">(step.number, step.amount, step.gift, one, step.sign); })
	    .write<"ii">(sheet.seconds, sheet.reached);
}

void writeSingle(MessageWriter& out, Player& player, const LadderSheet& sheet) {
	enum { Ready = 1, NotYet, Taken };
	out.write<"ic">(sheet.seconds, player.vip).list(sheet.steps, [&](const Step& step) {
		out.write<"iic">(step.amount, step.gift,
		                 step.sign == Sign::Ready   ? Ready
		                 : step.sign == Sign::Taken ? Taken
		                                            : NotYet);
	});
}

/// The first prize that isn't taken; without one the last, as taken.
Step current(const LadderSheet& sheet) {
	for (const Step& step : sheet.steps)
		if (step.sign != Sign::Taken) return step;
	return sheet.steps.empty() ? Step() : sheet.steps.back();
}

} // namespace

void addChargeLadders(Game& game) {
	auto charged = [](Player& player, const Round& run, int) { return paidSince(player, run.start); };
	auto chargedToday = [&game](Player& player, const Round& run, int) {
		return paidSince(player, todayOf(game, run));
	};
	auto spent = [](Player& player, const Round& run, int) { return spentSince(player, run.start); };
	auto largest = [](Player& player, const Round& run, int) { return largestPayment(player, run.start); };

	addLadder(game, {.type = 5,
	                 .days = 3,
	                 .list = 30040,
	                 .claim = 30041,
	                 .key = 'h',
	                 .gift = 330'101,
	                 .steps = diamondsFor({6, 12, 30, 68, 128, 200, 328, 500, 648, 1000}),
	                 .reached = charged,
	                 .write = writeSums});
	addLadder(game, {.type = 7,
	                 .days = 3,
	                 .list = 30060,
	                 .claim = 30061,
	                 .key = 'h',
	                 .gift = 330'111,
	                 .steps = diamondsFor({1, 5, 10, 30, 68, 128, 200, 328, 500, 648}),
	                 .reached = spent,
	                 .write = writeSums});
	addLadder(game, {.type = 22,
	                 .days = 2,
	                 .list = 30200,
	                 .claim = 30201,
	                 .key = 'i',
	                 .gift = 330'121,
	                 .steps = diamondsFor({6, 30, 68, 128}),
	                 .reached = largest,
	                 .write = writeSingle,
	                 .byAmount = true});
	addLadder(game, {.type = 26,
	                 .days = 1,
	                 .list = 30202,
	                 .claim = 30203,
	                 .key = 'i',
	                 .gift = 330'124,
	                 .steps = diamondsFor({328, 648, 1000}),
	                 .reached = largest,
	                 .write = writeSingle,
	                 .byAmount = true});
	addLadder(game, {.type = 4,
	                 .days = 5,
	                 .list = 30010,
	                 .claim = 30011,
	                 .key = 'c',
	                 .gift = 330'141,
	                 .steps = {1, 2, 3, 4, 5},
	                 .reached = daysWithPayment,
	                 .write = [](MessageWriter& out, Player&, const LadderSheet& sheet) {
		                 out.list(sheet.steps,
		                          [&](const Step& step) {
			                          out.write<"cicc">(step.number, step.gift, step.amount, step.sign);
		                          })
		                     .write<"ih">(sheet.seconds, sheet.reached);
	                 }});
	addLadder(game, {.type = 15,
	                 .days = 2,
	                 .list = 30150,
	                 .claim = 30151,
	                 .key = 'i',
	                 .gift = 330'131,
	                 .steps = diamondsFor({6, 30, 68, 128, 328}),
	                 .reached = chargedToday,
	                 .write =
	                     [](MessageWriter& out, Player&, const LadderSheet& sheet) {
		                     out.write<"ii">(sheet.seconds, sheet.reached).list(sheet.steps, [&](const Step& step) {
			                     out.write<"iiic">(step.number, step.amount, step.gift, step.sign);
		                     });
	                     },
	                 .daily = true});
	// These have one prize at a time.
	addLadder(game, {.type = 12,
	                 .days = 2,
	                 .list = 30130,
	                 .claim = 30131,
	                 .gift = 330'133,
	                 .steps = {1},
	                 .reached = chargedToday,
	                 .write =
	                     [](MessageWriter& out, Player&, const LadderSheet& sheet) {
		                     const Step step = current(sheet);
		                     out.write<"ici">(sheet.seconds, step.sign, step.gift);
	                     },
	                 .daily = true});
	addLadder(game, {.type = 18,
	                 .days = 2,
	                 .list = 30170,
	                 .claim = 30171,
	                 .gift = 330'134,
	                 .steps = diamondsFor({30}),
	                 .reached = chargedToday,
	                 .write =
	                     [](MessageWriter& out, Player&, const LadderSheet& sheet) {
		                     const Step step = current(sheet);
		                     out.write<"iciii">(sheet.seconds, step.sign, step.gift, sheet.reached, step.amount);
	                     },
	                 .daily = true});
	auto anyFirst = diamondsFor({0, 30, 68, 128});
	anyFirst.front() = 1;
	addLadder(game, {.type = 32,
	                 .days = 2,
	                 .list = 30390,
	                 .claim = 30391,
	                 .gift = 330'121,
	                 .steps = anyFirst,
	                 .reached = largest,
	                 .write = [](MessageWriter& out, Player&, const LadderSheet& sheet) {
		                 const Step step = current(sheet);
		                 const bool all = step.sign == Sign::Taken;
		                 out.write<"icii">(sheet.seconds, step.sign, all ? 0 : step.gift,
		                                   step.amount > 1 ? step.amount : 0);
	                 }});
}

} // namespace localserver
