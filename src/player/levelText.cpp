#include "player/levelText.h"

#include "player/other_lang.h"
#include "ui/ColorUtils.h"

namespace mirevale {

std::string levelText(int turn, int level) {
	if (turn <= 0) return fmt::format("Lv.{}", level);
	return fmt::format("{}{}{}{}", turn, other_lang["otherContent1"], level, other_lang["otherContent2"]);
}

std::string richLevel(int turn, int level) {
	// The palette ends there.
	constexpr int most = 16;
	return ColorUtils::formatRichText(std::min(std::max(turn, 0) + 1, most), levelText(turn, level));
}

} // namespace mirevale
