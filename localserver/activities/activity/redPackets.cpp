/*
 * Gives players random rebates for reaching sums of top-ups within a run, one packet per sum. Both
 * requests and the waiting mark work out the state afresh through packetsOf, from the ledger and
 * the marks of packets taken, so nothing is stored here.
 */
#include "localserver/activities/activity/Ladder.h"
#include "localserver/pay/ledger/Ledger.h"

namespace localserver {

namespace {

constexpr int redPackets = 14;
constexpr int mostPercent = 20, leastPercent = 5;

// Packets are taken strictly in order: the number taken is also the index of the next threshold.
struct Packets {
	std::vector<int64_t> thresholds;
	int64_t paid = 0;
	size_t taken = 0;
	bool ready() const { return taken < thresholds.size() && paid >= thresholds[taken]; }
};

Packets packetsOf(Game& game, Player& player) {
	Packets packets{.thresholds = diamondsFor({6, 30, 68, 128, 328, 648})};
	const Round run = runOf(game, redPackets);
	// Without a run nothing counts as paid, so no packet is ready.
	if (!run) return packets;
	packets.paid = paidSince(player, run.start);
	while (packets.taken < packets.thresholds.size() &&
	       hasTaken(game, player, redPackets, static_cast<int>(packets.taken) + 1))
		++packets.taken;
	return packets;
}

} // namespace

/// Red packets that give back a part of what was paid.
void addRedPackets(Game& game) {
	addActivity(game, {.type = redPackets, .days = 2, .waits = [&game](Player& player) {
		                   return packetsOf(game, player).ready();
	                   }});
	game.answer(30120, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const Packets packets = packetsOf(game, player);
		const bool all = packets.taken == packets.thresholds.size();
		const int64_t need = all ? 0 : std::max<int64_t>(0, packets.thresholds[packets.taken] - packets.paid);
		// The state sent is 2 when all are taken, 1 when the next is ready and 0 otherwise.
		out.write<"iicih">(secondsLeft(game, redPackets), packets.paid, all ? 2 : packets.ready(), need, mostPercent);
	});
	game.answer(30121, [&game](Player& player, MessageReader&, MessageWriter& out) {
		constexpr int done = 1, notYet = 13, none = 0;
		const Packets packets = packetsOf(game, player);
		const int number = static_cast<int>(packets.taken) + 1;
		// Marks the packet as taken before anything is given; the mark is the index plus 1.
		if (!packets.ready() || !takeOnce(game, player, redPackets, number)) {
			out.write<"chi">(notYet, none, none);
			return;
		}
		const int percent = game.chance.between(leastPercent, mostPercent);
		// The share is of the threshold, not of all that was paid, and is rounded down: 7 percent
		// of 330 gives 23.
		const int64_t rebate = packets.thresholds[packets.taken] * percent / 100;
		out.write<"chi">(done, percent, rebate);
		earn(player, {.golds = rebate});
	});
}

} // namespace localserver
