#include "modules/tianGong/TianGongFightResultView.h"

#include "modules/tianGong/TianGongEvents.h"
#include "modules/tianGong/TianGongFightController.h"

namespace mirevale::tianGong {

TianGongFightResultView::TianGongFightResultView()
    : ScreenView("tianGong/tianGongFightResult.xml", {.tab = 1})
    , rows(find<ScrollView>("scrollView"), [this] { return make<TianGongFightResultItem>(find("scrollView")); }) {
	listen(ARMY_LOG, [this] { updateView(); });
}

void TianGongFightResultView::onEnter() {
	ScreenView::onEnter();
	updateView();
	the<TianGongFightController>().getOwnLog();
}

void TianGongFightResultView::updateView() {
	const auto& duels = the<TianGongFightController>().model.fightVoList;
	find("markLbl")->setVisible(duels.empty());
	rows.show(duels.size(), [&](TianGongFightResultItem& row, size_t place) { row.updateView(duels[place], false); });
}

} // namespace mirevale::tianGong
