#pragma once

#include "modules/challenges/twoArmies/TwoArmiesResultItem.h"
#include "modules/challenges/twoArmies/twoArmies_lang.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::twoArmies {

/// The player's own duels of the evening.
class TwoArmiesResultView : public ScreenView {
public:
	TwoArmiesResultView()
	    : ScreenView("twoArmies/result.xml", {.tab = 1})
	    , duels(38105, twoArmies_lang)
	    , rows(find<ScrollView>("scrollView"), [this] { return make<TwoArmiesResultItem>(find("scrollView")); }) {
		duels.askEvery(10);
		shows(duels, [this](const auto& now) {
			rows.show(now.size(), [&](TwoArmiesResultItem& row, size_t place) { row.updateView(now[place]); });
		});
	}

private:
	Known<std::vector<DuelVo>> duels;
	RowList<TwoArmiesResultItem> rows;
};

} // namespace mirevale::twoArmies
