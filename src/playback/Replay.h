#pragma once

#include "playback/FightReport.h"
#include "player/BaseGoods.h"

#include <functional>
#include <string>
#include <vector>

namespace mirevale {

/// When a player may end the playback of a battle before its end.
struct SkipRule {
	/// The VIP stage or the level from which on one may; 0 for everybody.
	int vip = 0, level = 0;
	/// Seconds that have to be watched before.
	int after = 0;
	bool never = false;
};
inline constexpr SkipRule skipAlways{}, skipNever{.never = true};
/// For those who have seen many battles.
inline constexpr SkipRule skipForVeterans{.vip = 3, .level = 180};

/// A battle that was decided somewhere else, and how ReplayView plays it.
struct Replay {
	FightReport report;
	/// Who fights, below and above; players' names are shown as they are.
	std::string attackers, defenders;
	std::string title;
	SkipRule skip = skipForVeterans;
	/// Whether the player only looks at a battle that is long over: the end names the winner, and the way back is
	/// always open.
	bool watched = false;
	/// For battles that are neither won nor lost: the end comes without a word.
	bool quiet = false;
	/// Shown at the end, however it ends, beside what the report brings. The experience and the coins of the report
	/// are, too.
	std::vector<BaseGoods> won = {};
	/// What else a victory brings: "积分 +10".
	std::string gain = {};
	/// What the battle stands on.
	std::string ground = "scene/copy/runbg1.jpg";
	/// Called once on the screen that the battle was opened from, when it was seen to its end or skipped. Not when the
	/// player has gone elsewhere.
	std::function<void()> onEnd = nullptr;
	/// With it the way back is always open, and leads to this in place of the end.
	std::function<void()> onLeave = nullptr;
	/// What a touch of the battlefield does in place of asking the player to wait.
	std::function<void()> onTouch = nullptr;

	bool isWon() const {
		constexpr int victory = 1;
		return report.rewards.result == victory;
	}
	/// What it has brought beside things, in words; nothing for nothing.
	std::string gains() const;
};

} // namespace mirevale
