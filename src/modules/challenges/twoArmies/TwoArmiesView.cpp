#include "modules/challenges/twoArmies/TwoArmiesView.h"

#include "core/utils.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"
#include "modules/challenges/twoArmies/TwoArmiesController.h"
#include "modules/challenges/twoArmies/TwoArmiesRank.h"
#include "modules/challenges/twoArmies/TwoArmiesResultView.h"
#include "modules/challenges/twoArmies/twoArmies_lang.h"
#include "ui/ColorUtils.h"
#include "ui/runTo.h"

namespace mirevale::twoArmies {

TwoArmiesView::TwoArmiesView()
    : ScreenView("twoArmies/twoArmies.xml", {.tab = 1})
    , armies(38103, twoArmies_lang)
    , rows(find<ScrollView>("scrollView"), [this] { return make<TwoArmiesResultItem>(find("scrollView")); }) {
	onTap("reportBtn", [] { open<TwoArmiesResultView>(); });
	onTap("rankBtn", [] { open<TwoArmiesRank>(); });
	armies.askEvery(6);
	shows(armies, [this](const ArmiesVo& now) { show(now); });
	// It may have ended while the player was looking at something else.
	shows(the<TwoArmiesController>().evening, [](const EveningVo&) {});
}

void TwoArmiesView::show(const ArmiesVo& now) {
	setText("countValueLbl", std::to_string(now.revives));
	const int all = now.army1 + now.army2;
	find("stranger")->setVisible(all > 0 && now.army == 0);
	auto army = find<Label>("armyValueLbl");
	// Whoever comes on the stroke of the hour may be earlier than the armies.
	army->setText(all > 0 ? std::string(twoArmies_lang.list("armies")[now.army]) : "");
	army->setColor(ColorUtils::getRgbaColor(now.army == 1   ? Palette::Green
	                                        : now.army == 2 ? Palette::Red
	                                                        : Palette::White));
	setText("winValueLbl", std::to_string(now.wins));
	// Nobody on both sides is a balance.
	runTo(*find<LoadingBar>("fightProbar"), all > 0 ? percentOf(now.army1, all) : 50);
	setText("army1", std::to_string(now.army1));
	setText("army2", std::to_string(now.army2));
	find("markLbl")->setVisible(now.duels.empty());
	// Unless there is a newer duel, what runs goes on.
	const std::string latest = now.duels.empty() ? "" : now.duels.back().key;
	if (!latest.empty() && latest == newest) return;
	newest = latest;
	showDuels(now);
}

void TwoArmiesView::showDuels(const ArmiesVo& now) {
	rows.show(now.duels.size(), [&](TwoArmiesResultItem& row, size_t place) {
		const DuelVo& duel = now.duels[place];
		const bool hurts = duel.sides[0].loss() != 0 || duel.sides[1].loss() != 0;
		if (place + 1 < now.duels.size() || !duel.hasReport() || !hurts) return row.updateView(duel, now.army);
		row.playEffect(duel, now.army, [this] {
			if (isShown()) armies.ask();
		});
	});
	find<ScrollView>("scrollView")->scrollToEnd(0.2);
}

} // namespace mirevale::twoArmies
