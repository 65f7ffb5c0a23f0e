#pragma once

#include "engine/scene/Node.h"

#include <cstdint>
#include <optional>

namespace mirevale::fight {

/// What an hour of battles brings, as far as it can be foretold.
struct FightSums {
	int fights = 0;
	int64_t exps = 0, coins = 0;
	/// How many battles bring equipment, in per cent.
	int drops = 0;
	/// Until the next level; nothing when that never comes.
	std::optional<int64_t> seconds;
};
/// Reckons for a role of this level that wins so many per cent of its battles, each of which takes so many seconds, on
/// a map of a level, and needs so much experience.
FightSums sumsOf(int level, int rate, int fightSeconds, double mapLevel, int64_t need);

/// Shows them.
class SumPanel {
public:
	explicit SumPanel(engine::Ref<engine::Node> newRoot)
	    : root(std::move(newRoot)) {}

	bool isShown() const { return root->visible(); }
	void setVisible(bool visible) { root->setVisible(visible); }
	/// Brings everything up to date for a map.
	void showSum(int map, int rate, int fightSeconds);

private:
	engine::Ref<engine::Node> root;
};

} // namespace mirevale::fight
