#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

/// The fight power that a player is to reach.
struct FightTargetState {
	static constexpr const char* name = "fightTarget";
	int power = 0;
	double until = 0;
	/// The day on which the last one was set, and the highest power that was seen since.
	int day = 0, highest = 0;

	FIELDS(power, until, day, highest);
};

std::vector<Goods> rewardOf(const Player& player) {
	return {{1000, 2000 * player.level}, {crystalFor(player.level), 20}, {61003, 3}, {1001, 30}};
}

/// What somebody who plays every day gains until tomorrow, in per cent: ever less.
int gainOf(const Player& player) { return std::clamp(13 - player.level / 20, 2, 10); }

/// Every day brings a new target, a little above what the player has. Whoever lets strong pets rest gets no lower one.
FightTargetState& targetOf(const Game& game, Player& player) {
	auto& state = player.state<FightTargetState>();
	const int power = teamPowerOf(player);
	state.highest = std::max(state.highest, power);
	if (!player.mayOpen("powerTarget") || state.day == game.today() || state.until > game.steady()) return state;
	constexpr int step = 100;
	state.power = (percent(std::exchange(state.highest, power), 100 + gainOf(player)) / step + 1) * step;
	state.until = game.steady() + oneDay;
	state.day = game.today();
	return state;
}

} // namespace

void powerTargetModule(Game& game) {
	auto left = [&game](const FightTargetState& state) { return game.secondsUntil(state.until); };
	game.answer(65100, [&game, left](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"c">(left(targetOf(game, player)) > 0);
	});
	game.answer(65101, [&game, left](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = targetOf(game, player);
		out.write<"iiii">(teamPowerOf(player), state.power, left(state), 600'010 + state.day % 30 * 3);
		out.list(rewardOf(player), [&](const Goods& each) { out.write<"ii">(each.type, each.num); });
	});
	game.answer(65102, [left](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = player.state<FightTargetState>();
		out.write<"c">(left(state) > 0);
		state.until = 0;
	});
	game.answer(65103, [left](Player& player, MessageReader&, MessageWriter& out) {
		enum { Done = 1, TooWeak, Over };
		auto& state = player.state<FightTargetState>();
		const int result = left(state) == 0 ? Over : teamPowerOf(player) < state.power ? TooWeak : Done;
		out.write<"c">(result);
		if (result != Done) return;
		state.until = 0;
		give(player, rewardOf(player));
	});
}

} // namespace localserver
