#include "playback/Replay.h"

#include "core/utils.h"

#include <fmt/format.h>

namespace mirevale {

std::string Replay::gains() const {
	const FightRewards& rewards = report.rewards;
	std::vector<std::string> all;
	if (isWon() && !gain.empty()) all.push_back(gain);
	if (rewards.exps > 0) all.push_back(fmt::format("经验 +{}", rewards.exps));
	if (rewards.coins > 0) all.push_back(fmt::format("金币 +{}", rewards.coins));
	return Join(all, "    ");
}

} // namespace mirevale
