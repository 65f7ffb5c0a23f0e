#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"

namespace mirevale::exploration {

/// How many tries the player has: they come back with time, or for diamonds.
struct Tries {
	void read(MessageReader& in) {
		int unused;
		std::tie(times, diamond, refreshtime, unused, alltimes) = in.read<"hihch">();
	}
	int times = 0, alltimes = 0;
	/// What more of them cost.
	int diamond = 0;
	/// Until more come by themselves; 0 when none will.
	TimeLeft refreshtime;
};

/// What a try brings.
struct Gains {
	void read(MessageReader& in) { std::tie(goodsID, goodsnum, money, exp, crit) = in.read<"iiiic">(); }
	/// 0 without an item.
	int goodsID = 0, goodsnum = 0;
	int money = 0, exp = 0;
	/// How many times as much as usual.
	int crit = 1;
};

} // namespace mirevale::exploration
