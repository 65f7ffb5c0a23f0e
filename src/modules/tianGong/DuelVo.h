#pragma once

#include "engine/net/MessageReader.h"

#include <string>
#include <utility>

namespace mirevale::tianGong {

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
	/// Names the report of the battle; "0" when there is none.
	std::string key;
	Side sides[2];

	void read(engine::MessageReader& in) {
		key = in.read<"s">();
		for (Side& side : sides)
			std::tie(side.name, side.army, side.blood1Per, side.blood12Per, side.result) = in.read<"scccc">();
		if (sides[0].army > sides[1].army) std::swap(sides[0], sides[1]);
	}
};

/// Somebody on the ranking of wins in a row.
struct ArmyRankVo {
	int rank = 0;
	engine::Key who;
	int turnType = 0, level = 1, job = 1, capacity = 0, winCount = 0;
	std::string name, guildName;

	void read(engine::MessageReader& in) {
		std::tie(rank, who, turnType, level, job, capacity, winCount, name, guildName) = in.read<"ckchcihss">();
	}
};

} // namespace mirevale::tianGong
