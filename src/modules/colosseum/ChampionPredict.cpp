#include "modules/colosseum/ChampionPredict.h"

#include "common/Money.h"
#include "language/formatText.h"
#include "modules/colosseum/AlertView.h"
#include "modules/colosseum/ColosseumController.h"
#include "modules/colosseum/ColosseumEvents.h"
#include "modules/colosseum/ColosseumWords.h"
#include "modules/colosseum/TeamView.h"

namespace mirevale::colosseum {

ChampionPredict::ChampionPredict()
    : ScreenView("colosseum/championPredict.xml")
    , rows(find<ScrollView>("scroll"), "colosseum/cpItem.xml", {.gap = {0, 6}}) {
	find<Money>("coins")->setPicture(coinPicture);
	auto showCoins = [this] {
		const auto& coins = ColosseumController::getInstance().model.coins;
		find<Money>("coins")->setText(coins ? std::to_string(*coins) : "--");
	};
	showCoins();
	listen(CHAMPION_PREDICT_UPDATE, [this](const std::vector<Candidate>& candidates) { update(candidates); });
	listen(NEXT_BATTLE_UPDATE, [showCoins](const NextMatch&) { showCoins(); });
}

void ChampionPredict::onEnter() {
	ScreenView::onEnter();
	auto& colosseum = ColosseumController::getInstance();
	// It also tells how many guess coins there are.
	colosseum.request57105();
	colosseum.request57106();
}

void ChampionPredict::update(const std::vector<Candidate>& candidates) {
	find("nobody")->setVisible(candidates.empty());
	rows.show(candidates.size(), [&](Node& row, size_t i) { fill(row, candidates[i]); });
}

void ChampionPredict::fill(Node& row, const Candidate& candidate) const {
	auto list = find("scroll");
	row.find<Button>("nameBtn")->setTitle(candidate.name);
	row.find<Label>("power")->setText(formatText("战力：%s", candidate.fight_num));
	row.find<Label>("rate")->setText("赔率 " + oddsText(candidate.rate));
	row.find<Label>("coins")->setText(formatText(ColosseumWords.list("content")[4], candidate.coins));
	UITools::initListTap(row.find("nameBtn"), list, [who = candidate.who] { open<TeamView>(who); });
	UITools::initListTap(row.find("supportBtn"), list, [candidate] {
		const auto& coins = ColosseumController::getInstance().model.coins;
		if (coins)
			open<AlertView>(
			    Stake{.who = candidate.who, .name = candidate.name, .coins = *coins, .rate = candidate.rate});
	});
}

} // namespace mirevale::colosseum
