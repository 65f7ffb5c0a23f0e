#include "modules/tianGong/TianGongFightView.h"

#include "common/ColorUtils.h"
#include "common/runTo.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"
#include "modules/tianGong/TianGongEvents.h"
#include "modules/tianGong/TianGongFightController.h"
#include "modules/tianGong/TianGongFightRank.h"
#include "modules/tianGong/TianGongFightResultView.h"
#include "modules/tianGong/TianGongWords.h"
#include "utils/utils.h"

namespace mirevale::tianGong {

TianGongFightView::TianGongFightView()
    : ScreenView("tianGong/tianGongFightView.xml", {.tab = 1})
    , rows(find<ScrollView>("scrollView"), [this] { return make<TianGongFightResultItem>(find("scrollView")); })
    , poll(make<Node>()) {
	root->add(poll);
	onTap("reportBtn", [] { open<TianGongFightResultView>(); });
	onTap("rankBtn", [] { open<TianGongFightRank>(); });
	listen(ARMY_DUELS, [this] {
		if (isShown()) updateView();
	});
}

void TianGongFightView::onEnter() {
	ScreenView::onEnter();
	lastFightKey.clear();
	updateView();
	// The evening may have ended while the player was looking at something else.
	the<TianGongFightController>().request38101();
	poll->every(
	    6, [] { the<TianGongFightController>().getFightResultInfos(); }, true);
}

void TianGongFightView::onExit() {
	poll->stopActions();
	ScreenView::onExit();
}

void TianGongFightView::updateView() {
	auto& model = the<TianGongFightController>().model;
	setText("countValueLbl", std::to_string(model.reviveCount));
	auto army = find<Label>("armyValueLbl");
	army->setText(std::string(TianGongWords.list("armies")[model.army]));
	army->setColor(ColorUtils::getRgbaColor(model.army == 1 ? 2 : model.army == 2 ? 6 : 1));
	setText("winValueLbl", std::to_string(model.winCount));
	const int all = model.army1Count + model.army2Count;
	// Nobody on both sides is a balance.
	runTo(*find<LoadingBar>("fightProbar"), all > 0 ? percentOf(model.army1Count, all) : 50);
	setText("army1", std::to_string(model.army1Count));
	setText("army2", std::to_string(model.army2Count));
	find("markLbl")->setVisible(model.resultList.empty());
	// Unless there is a newer duel, what runs goes on.
	const std::string newest = model.resultList.empty() ? "" : model.resultList.back().key;
	if (newest.empty() || newest != lastFightKey) showDuels();
	lastFightKey = newest;
	// It is news only once.
	model.isFight = false;
}

void TianGongFightView::showDuels() {
	const auto& model = the<TianGongFightController>().model;
	const size_t count = model.resultList.size();
	rows.show(count, [&](TianGongFightResultItem& row, size_t place) {
		const DuelVo& duel = model.resultList[place];
		if (model.isFight && place + 1 == count)
			row.playEffect(duel, [this] {
				if (isShown()) the<TianGongFightController>().getFightResultInfos();
			});
		else
			row.updateView(duel, true);
	});
	find<ScrollView>("scrollView")->scrollToEnd(0.2);
}

} // namespace mirevale::tianGong
