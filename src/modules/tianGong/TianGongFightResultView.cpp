/*
 * Lists the player's own duels, one row for each, in the order they came; each answer fills the
 * rows anew, and an empty one shows a mark in their place.
 */
#include "modules/tianGong/TianGongFightResultView.h"

#include "modules/tianGong/TianGongWords.h"

namespace mirevale::tianGong {

TianGongFightResultView::TianGongFightResultView()
    : ScreenView("tianGong/tianGongFightResult.xml", {.tab = 1})
    , duels(38105, TianGongWords)
    , rows(find<ScrollView>("scrollView"), [this] { return make<TianGongFightResultItem>(find("scrollView")); }) {
	shows(duels, [this](const auto& now) {
		find("markLbl")->setVisible(now.empty());
		rows.show(now.size(), [&](TianGongFightResultItem& row, size_t place) { row.updateView(now[place]); });
	});
}

} // namespace mirevale::tianGong
