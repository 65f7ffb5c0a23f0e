/*
 * Fills eleven pairs of name and value from the attributes that come with the teams; an
 * attribute's id picks both its text fields and its name.
 */
#include "modules/morvCodex/TeamAttr.h"

#include "modules/bag/GoodsUtils.h"
#include "modules/morvCodex/MorvCodexController.h"
#include "modules/morvCodex/codexCells.h"

namespace mirevale::morvCodex {

TeamAttr::TeamAttr()
    : PopupView("morvCodex/dexTeamAttr.xml") {
	shows(the<MorvCodexController>().teams, [this](const CodexTeams& now) {
		constexpr int firstShown = 5, lastShown = 15;
		for (int id = firstShown; id <= lastShown; ++id) {
			// Stays 0 for an attribute that wasn't sent; if an id comes twice, the later value
			// counts.
			int value = 0;
			for (const auto& attribute : now.attr_list)
				if (attribute.id == id) value = attribute.value;
			setText(fmt::format("name{}", id), std::string(bag::GoodsUtils::GoodsPropMenuArr[id]) + "：");
			setText(fmt::format("value{}", id), std::to_string(value));
		}
	});
}

} // namespace mirevale::morvCodex
