#include "modules/contests/colosseum/BetsPanel.h"

#include "engine/scene/Picture.h"
#include "language/formatText.h"
#include "modules/contests/colosseum/ChampionPredict.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "player/FashionUtils.h"
#include "ui/ModulesManager.h"
#include "ui/Money.h"

namespace mirevale::colosseum {

namespace {

/// What every bet shows: the stake, the odds and how it ended.
template <class Bet>
void showBet(Node& row, const std::string& name, const Bet& bet) {
	row.find<Label>("name")->setText(name);
	row.find<Label>("rate")->setText(fmt::format("赔率 {:g}", bet.rate / 100.0));
	auto stake = row.find<Money>("stake"), gain = row.find<Money>("gain");
	stake->setPicture(coinPicture);
	stake->setAmount(bet.coins_bet);
	const bool won = bet.result == Bets::Won, decided = won || bet.result == Bets::Lost;
	gain->setPicture(coinPicture);
	gain->setVisible(won);
	gain->setText(formatText("+%s", bet.coins_won));
	row.find("waits")->setVisible(!decided);
	auto status = row.find<Picture>("status");
	status->setVisible(decided);
	if (decided) status->setPath(won ? "colosseum/res/win.png" : "colosseum/res/lose.png");
}

} // namespace

BetsPanel::BetsPanel(const Ref<Node>& newRoot)
    : root(newRoot)
    , rows(newRoot->find<ScrollView>("list"), "colosseum/supportItem.xml", {.gap = {0, 6}}) {
	for (const char* name : {"championBet", "noChampion"}) root->find(name)->setVisible(false);
	UITools::initButton(root->find("addBtn"), [] { open<ChampionPredict>(); });
}

void BetsPanel::updateSupport(const Bets& bets) {
	const bool guessed = !bets.cp_list.empty();
	root->find("championBet")->setVisible(guessed);
	root->find("noChampion")->setVisible(!guessed);
	if (guessed) showBet(*root->find("championBet"), bets.cp_list[0].name, bets.cp_list[0]);
	rows.show(bets.bet_list.size(), [&](Node& row, size_t i) {
		const auto& bet = bets.bet_list[i];
		for (size_t side : {0u, 1u})
			row.find<Picture>(fmt::format("head{}", side + 1))
			    ->setPath(FashionUtils::getIconByType(bet.sides[side].fashion_type, bet.sides[side].job));
		showBet(row, "支持 " + bet.name_bet, bet);
	});
}

} // namespace mirevale::colosseum
