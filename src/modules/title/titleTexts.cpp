/*
 * Joins the bonuses in their given order, each as name, plus sign, number and space.
 */
#include "modules/title/titleTexts.h"

#include "modules/bag/GoodsUtils.h"

namespace mirevale::title {

std::string bonusText(const TitleVo& title) {
	std::string text;
	for (auto [type, num] : title.prop) text += fmt::format("{}+{} ", bag::GoodsUtils::GoodsPropArr[type], num);
	return text.empty() ? "无" : text;
}

} // namespace mirevale::title
