/*
 * Lists the attributes that the controller's teams add up to, one line for each id from 5 to 15,
 * and fills the lines again from the data that it is handed.
 */
#pragma once

#include "modules/pets/codex/MorvCodexController.h"
#include "modules/pets/codex/codexCells.h"
#include "player/GoodsUtils.h"
#include "ui/PopupView.h"

namespace mirevale::codex {

/// What all complete teams together give to each fighting pet.
class TeamAttr : public PopupView {
public:
	TeamAttr()
	    : PopupView("codex/dexTeamAttr.xml") {
		shows(the<MorvCodexController>().teams, [this](const CodexTeams& now) {
			constexpr int firstShown = 5, lastShown = 15;
			for (int id = firstShown; id <= lastShown; ++id) {
				// An attribute that the teams don't give stays in the list with 0. If an id came
				// twice, the later value would stand.
				int value = 0;
				for (const auto& attribute : now.attr_list)
					if (attribute.id == id) value = attribute.value;
				setText(fmt::format("name{}", id), std::string(GoodsUtils::GoodsPropMenuArr[id]) + "：");
				setText(fmt::format("value{}", id), std::to_string(value));
			}
		});
	}
};

} // namespace mirevale::codex
