#pragma once

#include "localserver/items/bag/Bag.h"
#include "localserver/pets/guardian/Guardians.h"

#include <array>

namespace localserver {

class Game;

/// What a stage of refinement brings to the fighting pets.
struct KamiStage {
	int level = 0;
	/// Which pets it reaches (see guardian::reaches).
	int cover = 0;
	/// More of everything for the whole team, in per cent.
	int addition = 0;
	/// The attribute that the pet at each place gets more of, and how much; 0 for those that it doesn't reach.
	struct Line {
		int attribute = 0, value = 0;
	};
	std::array<Line, 6> lines;
};
KamiStage kamiStage(const Guardian& guardian, int stage);

/// How far a guardian's chips are from it among the items.
inline constexpr int toChips = 10'000;

/// An amount as far as a message can carry it.
inline int shown(int64_t amount) { return percent(amount, 100); }

/// The experience that a guardian needs for its next level, and what its next stage takes; 0 when there is none.
int expFor(int level);
int expForStage(int stage);

/// What has grown a guardian, as things that can be had back.
std::vector<Goods> investedIn(const Guardian& guardian);

/// Answers what raises guardians: food, stars and refinement.
void answerGuardianGrowth(Game& game);

} // namespace localserver
