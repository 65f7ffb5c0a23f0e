#include "modules/challenges/twoArmies/TwoArmiesResultView.h"

#include "modules/challenges/twoArmies/twoArmies_lang.h"

namespace mirevale::twoArmies {

TwoArmiesResultView::TwoArmiesResultView()
    : ScreenView("twoArmies/result.xml", {.tab = 1})
    , duels(38105, twoArmies_lang)
    , rows(find<ScrollView>("scrollView"), [this] { return make<TwoArmiesResultItem>(find("scrollView")); }) {
	shows(duels, [this](const auto& now) {
		rows.show(now.size(), [&](TwoArmiesResultItem& row, size_t place) { row.updateView(now[place]); });
	});
}

} // namespace mirevale::twoArmies
