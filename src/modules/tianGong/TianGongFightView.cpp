/*
 * Shows the state of the fight and asks for it anew every six seconds while the screen is open.
 * Each answer renews the figures, but the duels are rebuilt only when the newest one has changed.
 * The last duel may run as an effect, and its end asks for the next state, so news can come sooner
 * than the six seconds.
 */
#include "modules/tianGong/TianGongFightView.h"

#include "common/ColorUtils.h"
#include "common/runTo.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"
#include "modules/tianGong/TianGongFightController.h"
#include "modules/tianGong/TianGongFightRank.h"
#include "modules/tianGong/TianGongFightResultView.h"
#include "modules/tianGong/TianGongWords.h"
#include "utils/utils.h"

namespace mirevale::tianGong {

TianGongFightView::TianGongFightView()
    : ScreenView("tianGong/tianGongFightView.xml", {.tab = 1})
    , armies(38103, TianGongWords)
    , rows(find<ScrollView>("scrollView"), [this] { return make<TianGongFightResultItem>(find("scrollView")); }) {
	root->add(poll);
	onTap("reportBtn", [] { open<TianGongFightResultView>(); });
	onTap("rankBtn", [] { open<TianGongFightRank>(); });
	shows(armies, [this](const ArmiesVo& now) { show(now); });
	// It may have ended while the player was looking at something else.
	shows(the<TianGongFightController>().evening, [](const EveningVo&) {});
}

void TianGongFightView::onEnter() {
	ScreenView::onEnter();
	poll->every(6, [this] { armies.ask(); });
}

void TianGongFightView::onExit() {
	// Without this the node would go on asking after the screen is left.
	poll->stopActions();
	ScreenView::onExit();
}

void TianGongFightView::show(const ArmiesVo& now) {
	setText("countValueLbl", std::to_string(now.revives));
	auto army = find<Label>("armyValueLbl");
	army->setText(std::string(TianGongWords.list("armies")[now.army]));
	// Army 1 gets colour 2, army 2 colour 6, and a player without an army colour 1.
	army->setColor(ColorUtils::getRgbaColor(now.army == 1 ? 2 : now.army == 2 ? 6 : 1));
	setText("winValueLbl", std::to_string(now.wins));
	const int all = now.army1 + now.army2;
	// Nobody on both sides is a balance.
	runTo(*find<LoadingBar>("fightProbar"), all > 0 ? percentOf(now.army1, all) : 50);
	setText("army1", std::to_string(now.army1));
	setText("army2", std::to_string(now.army2));
	find("markLbl")->setVisible(now.duels.empty());
	// Unless there is a newer duel, what runs goes on.
	const std::string latest = now.duels.empty() ? "" : now.duels.back().key;
	if (!latest.empty() && latest == newest) return;
	// Kept before the rows are built, so the next answer with the same last duel leaves a running
	// effect alone.
	newest = latest;
	showDuels(now);
}

void TianGongFightView::showDuels(const ArmiesVo& now) {
	rows.show(now.duels.size(), [&](TianGongFightResultItem& row, size_t place) {
		const DuelVo& duel = now.duels[place];
		// A duel in which neither side lost hit points has nothing to run: 80 before and 80 after
		// is a loss of 0.
		const bool hurts = duel.sides[0].loss() != 0 || duel.sides[1].loss() != 0;
		// Rows before the last are filled at once, as is the last one without a report or a loss.
		if (place + 1 < now.duels.size() || !duel.hasReport() || !hurts) return row.updateView(duel, now.army);
		row.playEffect(duel, now.army, [this] {
			// The effect may end after the player has left, and then nothing is asked.
			if (isShown()) armies.ask();
		});
	});
	find<ScrollView>("scrollView")->scrollToEnd(0.2);
}

} // namespace mirevale::tianGong
