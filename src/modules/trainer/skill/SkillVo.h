#pragma once

#include "engine/net/MessageReader.h"
#include "ui/Price.h"

#include <map>
#include <vector>

namespace mirevale::skill {

/// The skills as the trainer has learned them.
struct SkillLibrary {
	void read(engine::MessageReader& message);

	/// Their ids, by element, in the server's order.
	std::map<int, std::vector<int>> elements;

	/// The id that a skill has now, told by its id at any level; 0 before the skills have arrived.
	int current(int skill) const;
	/// Whether an inscription is of no more use for its skill; whether it is the one that the next raise takes.
	bool isLearned(int inscription) const;
	bool isCanLearn(int inscription) const;
};

/// The kinds of draw.
enum class Draw { Cheap = 1, Fine = 2 };

/// What draws cost, in diamonds, and the chips that the player has. The cheap one is free while a free draw is left.
struct StudyInfo {
	void read(engine::MessageReader& message);
	Price price(Draw draw) const { return draw == Draw::Fine ? price2 : freeCount > 0 ? 0 : price1; }

	int freeCount = 0, chips = 0, price1 = 0, price2 = 0;
};

/// What came of a draw.
struct DrawResult {
	void read(engine::MessageReader& message);

	struct Won {
		/// Where the three reels stop: rows from 1 of the thirty skills.
		int random1 = 0, random2 = 0, random3 = 0;
		/// The inscription's type.
		int getGoodsID = 0;
	};
	std::vector<Won> itemList;
	/// The type of an item that came with them, or 0.
	int extralID = 0;
};

} // namespace mirevale::skill
