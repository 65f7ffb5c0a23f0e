/*
 * Gives players spins on a wheel for the diamonds they spend while it stands. The spins are not
 * stored: spinsLeft works them out from the ledger and takes off those already used. The state is
 * read through consumptionOf, which first clears it when another run has begun.
 */
#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/items/bag/receive.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

/// The spins that a player has had while the present wheel stands.
struct ConsumptionWheelState {
	static constexpr const char* name = "consumptionWheel";
	double began = 0;
	int used = 0;
	FIELDS(began, used);
};

constexpr int consumptionWheel = 2, goldsForSpin = 200, mostSpins = 10;
constexpr Goods consumptionPrizes[] = {{1001, 20},  {61003, 3}, {63001, 30}, {anyCrystal, 10},
                                       {1001, 100}, {64001, 5}, {61001, 40}, {1000, 100'000}};
// Chances in percent, one for each prize above by position, adding up to 100.
constexpr int consumptionChances[] = {15, 15, 15, 15, 3, 12, 15, 10};

ConsumptionWheelState& consumptionOf(Game& game, Player& player) {
	auto& state = player.state<ConsumptionWheelState>();
	// A different start means another run, so the used spins go back to 0 before anyone reads
	// them.
	if (const double began = runOf(game, consumptionWheel).start; state.began != began) state = {.began = began};
	return state;
}

/// Every so many diamonds that are spent bring a spin.
int spinsLeft(Game& game, Player& player) {
	const auto& state = consumptionOf(game, player);
	// With 1050 spent and 2 spins used, 1050 / 200 = 5 are earned and 3 are left. After the end
	// nothing counts as earned, and the clamp below keeps the used spins from making the result
	// negative.
	const int64_t earned = secondsLeft(game, consumptionWheel) > 0 ? spentSince(player, state.began) / goldsForSpin : 0;
	return static_cast<int>(std::clamp<int64_t>(earned - state.used, 0, 30'000));
}

// Returns an index into the prizes. A number of 62 loses 15 four times, which leaves 2, and the
// next 3 make it negative, so index 4 is drawn.
size_t drawConsumptionPrize(engine::Random& chance) {
	int number = chance.between(0, 99);
	for (size_t i = 0; i < std::size(consumptionChances); ++i)
		if ((number -= consumptionChances[i]) < 0) return i;
	return 0;
}

} // namespace

void consumptionWheelModule(Game& game) {
	addActivity(game, {.type = consumptionWheel, .days = 3, .waits = [&game](Player& player) {
		                   return spinsLeft(game, player) > 0;
	                   }});
	game.answer(30020, [&game](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"hii">(spinsLeft(game, player), goldsForSpin, secondsLeft(game, consumptionWheel));
		int sector = 0;
		out.list(consumptionPrizes,
		         [&](const Goods& prize) { out.write<"hii">(++sector, fitted(player, prize).type, prize.num); });
	});
	game.answer(30021, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int times = in.read<"c">();
		// The upper bound of ten holds for one request; a player with more spins left can ask
		// again.
		const Play result = secondsLeft(game, consumptionWheel) == 0 ? Play::Over
		                    : times < 1 || times > mostSpins         ? Play::NoTries
		                    : times > spinsLeft(game, player)        ? Play::NoTries
		                                                             : Play::Done;
		std::vector<int> sectors;
		if (result == Play::Done) {
			// All the spins are booked before the first is drawn.
			consumptionOf(game, player).used += times;
			for (int i = 0; i < times; ++i) {
				const size_t prize = drawConsumptionPrize(game.chance);
				sectors.push_back(static_cast<int>(prize) + 1);
				receive(player, {fitted(player, consumptionPrizes[prize])});
			}
		}
		// On a refusal the list that follows is empty, but it is still written.
		out.write<"ci">(result, player.golds);
		out.list<"h">(sectors);
	});
}

} // namespace localserver
