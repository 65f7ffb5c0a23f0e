/*
 * Fills the treasure's record from a message and turns a level into the path of its picture.
 */
#include "modules/items/treasure/MagicJewelVo.h"

#include "core/engine.h"

#include <algorithm>

namespace mirevale::treasure {

void MagicJewelVo::read(engine::MessageReader& message) {
	jewel_lv = message.read<"c">();
	for (auto [type, value, next] : message.list<"cii">()) properties.push_back({type, value, next});
	int rate = 0;
	// The rate is taken out only so that the fields after it are read from their right places.
	std::tie(cur_exp, max_exp, need_golds, rate, freeTimes, stars) = message.read<"iiihcc">();
	stars = std::clamp(stars, 0, mostStars);
}

// Level 0 gives jewel_1.png and level 15 gives jewel_12.png.
std::string pictureOf(int level) {
	return fmt::format("magicJewel/res/jewel_{}.png", std::clamp(level, 1, MagicJewelVo::highestLevel));
}

} // namespace mirevale::treasure
