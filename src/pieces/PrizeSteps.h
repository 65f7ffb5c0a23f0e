#pragma once

#include "pieces/PrizeList.h"

namespace mirevale {

/// A prize that waits at a threshold.
struct PrizeStep {
	void read(engine::MessageReader& message) {
		int code = 0;
		std::tie(amount, gift, code) = message.read<"iic">();
		state = prizeState(code, 1, 2);
	}
	int amount = 0, gift = 0;
	Prize::State state = Prize::NotYet;
};

/// How far the player has come, and the prizes on the way. Known<PrizeSteps> reads it as most messages tell it.
struct PrizeSteps {
	void read(engine::MessageReader& message) {
		reached = message.read<"i">();
		steps = message.list<PrizeStep>();
	}
	/// How many can be taken.
	int ready() const { return static_cast<int>(std::ranges::count(steps, Prize::Ready, &PrizeStep::state)); }

	int reached = 0;
	std::vector<PrizeStep> steps;
};

} // namespace mirevale
