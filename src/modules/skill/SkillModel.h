#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <vector>

namespace mirevale::skill {

/// What the two draws cost, in diamonds. The first is free while a free draw is left.
struct StudyInfo {
	int freeCount = 0, price1 = 0, price2 = 0;
};

/// What came of a draw.
struct DrawResult {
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

/// What the trainer has learned and can draw, as the server told of it last.
struct SkillModel {
	/// The skills as they are now, by element, in the server's order.
	std::map<int, std::vector<int>> skillKindList;
	std::optional<StudyInfo> studyInfo;
	int chipCount = 0;

	/// The id that a skill has now, told by its id at any level; 0 before the skills have arrived.
	int current(int skill) const;
	/// Whether an inscription is of no more use for its skill; whether it is the one that the next raise takes.
	bool isLearned(int inscription) const;
	bool isCanLearn(int inscription) const;
};

} // namespace mirevale::skill
