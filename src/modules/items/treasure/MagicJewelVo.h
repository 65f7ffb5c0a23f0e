#pragma once

#include "engine/net/MessageReader.h"

namespace mirevale::treasure {

/// The trainer's magic treasure, which they call a contract.
struct MagicJewelVo {
	static constexpr int highestLevel = 12, mostStars = 10;
	/// What it gives to the pets, by the number of the attribute, and what the next star adds.
	struct Property {
		int type = 0, value = 0, next = 0;
	};

	void read(engine::MessageReader& message);
	/// Whether it has the last star of the highest level.
	bool complete() const { return jewel_lv >= highestLevel && stars >= mostStars; }

	int jewel_lv = 0, stars = 0;
	std::vector<Property> properties;
	/// Experience towards the next star.
	int cur_exp = 0, max_exp = 0;
	/// Diamonds for a try that nothing else pays.
	int need_golds = 0;
	int freeTimes = 0;
};

/// The form that a treasure has at a level; one that hasn't woken up looks like the first.
std::string pictureOf(int level);

} // namespace mirevale::treasure
