#include "localserver/activities/activity/Ladder.h"

namespace localserver {

/// A gift for every VIP level.
void addVipWelfare(Game& game) {
	constexpr int levels = 15;
	std::vector<int64_t> steps(levels);
	std::iota(steps.begin(), steps.end(), 1);
	addLadder(game, {.type = 9,
	                 // It is always there, and gives anew every fortnight.
	                 .days = 14,
	                 .list = 30100,
	                 .claim = 30101,
	                 .gift = 311'001,
	                 .steps = std::move(steps),
	                 .reached = [](Player& player, const Round&, int) { return player.vip; },
	                 .write =
	                     [](MessageWriter& out, Player&, const LadderSheet& sheet) {
		                     out.list(sheet.steps, [&](const Step& step) { out.write<"ic">(step.gift, step.sign); });
	                     },
	                 .together = true});
}

} // namespace localserver
