#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"

#include <string>
#include <utility>
#include <vector>

namespace mirevale::twoArmies {

/// A duel between the armies. The first side is that of army 1.
struct DuelVo {
	struct Side {
		std::string name;
		int army = 0;
		/// Hit points in per cent before the duel and behind it.
		int blood1Per = 0, blood12Per = 0;
		int result = 0;
		int loss() const { return blood1Per - blood12Per; }
	};
	/// Names the report of the battle; a zero when there is none.
	std::string key;
	Side sides[2];

	bool hasReport() const { return key.find_first_not_of("0") != key.npos; }

	void read(engine::MessageReader& in) {
		key = in.read<"s">();
		for (Side& side : sides)
			std::tie(side.name, side.army, side.blood1Per, side.blood12Per, side.result) = in.read<"scccc">();
		if (sides[0].army > sides[1].army) std::swap(sides[0], sides[1]);
	}
};

/// When the evening begins, and whether the player has put its name down for it.
struct EveningVo {
	bool joined = false;
	/// 0 while it runs.
	TimeLeft begins;

	void read(engine::MessageReader& in) {
		auto [join, seconds] = in.read<"ci">();
		joined = join == 1;
		begins = seconds;
	}
	/// Names are taken on the last day before it.
	bool takesNames() const {
		constexpr double window = 71'400;
		return begins < window;
	}
};

/// How the player and both armies stand.
struct ArmiesVo {
	/// What the player has left, the army, and the wins in a row now and at best.
	int revives = 0, army = 0, wins = 0, best = 0;
	int army1 = 0, army2 = 0;
	/// The latest ones, the newest last.
	std::vector<DuelVo> duels;

	void read(engine::MessageReader& in) {
		std::tie(revives, army, wins, best, army1, army2) = in.read<"cchhhh">();
		duels = in.list<DuelVo>();
	}
};

} // namespace mirevale::twoArmies
