#pragma once

#include "config/Hell.h"
#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"

#include <algorithm>
#include <map>
#include <set>
#include <string>
#include <vector>

namespace mirevale::tower {

/// How far the player has come in the tower.
struct TowerVo {
	/// The floors that the player has cleared, and those that were fought today.
	std::set<int> cleared, today;
	/// Who was the first on a floor.
	std::map<int, std::string> pioneers;
	int resets = 0;
	/// Until when the player rests.
	TimeLeft rest;

	void read(engine::MessageReader& in) {
		for (auto* floors : {&cleared, &today})
			for (int floor : in.list<"h">()) floors->insert(floor);
		for (auto& [floor, name] : in.list<"hs">()) pioneers[floor] = name;
		std::tie(resets, rest) = in.read<"ch">();
	}

	/// The highest cleared floor; 0 when none is.
	int highest() const { return cleared.empty() ? 0 : *cleared.rbegin(); }
	/// The next floor to clear; the last one when all are.
	int next() const { return std::min(highest() + 1, static_cast<int>(Config::Hell.size())); }
	/// The highest difficulty that is open.
	int type() const { return Config::Hell[next()].type; }
	/// Whether a sweep has something to do. Who has lost on the next floor has fought there, too.
	bool canSweep() const { return !std::ranges::includes(today, cleared); }
	bool canReset() const { return resets != 1; }
};

/// What a sweep has brought from one floor.
struct SweptFloor {
	int floor = 0, exps = 0, coins = 0;
	std::vector<std::tuple<int, int>> goods;

	void read(engine::MessageReader& in) {
		std::tie(floor, exps, coins) = in.read<"hii">();
		goods = in.list<"ih">();
	}
};

} // namespace mirevale::tower
