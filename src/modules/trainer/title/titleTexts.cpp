/*
 * Turns the attribute pairs of a title into one line of text, in which each pair ends with a
 * space.
 */
#include "modules/trainer/title/titleTexts.h"

#include "player/GoodsUtils.h"

namespace mirevale::title {

std::string bonusText(const TitleVo& title) {
	std::string text;
	for (auto [type, num] : title.prop) text += fmt::format("{}+{} ", GoodsUtils::GoodsPropArr[type], num);
	return text.empty() ? "无" : text;
}

} // namespace mirevale::title
