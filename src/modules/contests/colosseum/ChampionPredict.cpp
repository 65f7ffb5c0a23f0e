/*
 * Lists the candidates for champion and leads from a row to the line-up or to a bet. The
 * candidates come from the server and are sorted before the rows are filled, while the coins at
 * the top come from the controller's next match. An answered bet asks for the candidates again.
 */
#include "modules/contests/colosseum/ChampionPredict.h"

#include "core/CoreEvents.h"
#include "language/formatText.h"
#include "modules/contests/colosseum/AlertView.h"
#include "modules/contests/colosseum/ColosseumController.h"
#include "modules/contests/colosseum/TeamView.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "ui/Money.h"

namespace mirevale::colosseum {

ChampionPredict::ChampionPredict()
    : ScreenView("colosseum/championPredict.xml")
    , candidates(57106, colosseum_lang)
    , rows(find<ScrollView>("scroll"), "colosseum/cpItem.xml", {.gap = {0, 6}}) {
	find<Money>("coins")->setPicture(coinPicture);
	shows(candidates, [this](const auto& now) { show(now); });
	shows(the<ColosseumController>().next,
	      [this](const NextMatch& match) { find<Money>("coins")->setAmount(match.coins_remain); });
	listen(ORDER_ANSWERED, [this](int order) {
		constexpr int bet = 57107;
		// Other orders are answered through the same event, so the code tells whether it was a
		// bet.
		if (order == bet) candidates.ask();
	});
}

void ChampionPredict::show(std::vector<Candidate> now) {
	// Low odds come first, a rate of 150 before one of 320, and equal rates keep the order in
	// which they came.
	std::ranges::stable_sort(now, {}, &Candidate::rate);
	rows.show(now.size(), [&](Node& row, size_t i) { fill(row, now[i]); });
}

void ChampionPredict::fill(Node& row, const Candidate& candidate) const {
	auto list = find("scroll");
	row.find<Button>("nameBtn")->setTitle(candidate.name);
	row.find<Label>("power")->setText(formatText("战力：%s", candidate.fight_num));
	row.find<Label>("rate")->setText("赔率 " + oddsText(candidate.rate));
	row.find<Label>("coins")->setText(formatText(colosseum_lang.list("content")[4], candidate.coins));
	UITools::initListTap(row.find("nameBtn"), list, [who = candidate.who] { open<TeamView>(who); });
	// The candidate is copied, since the sorted list ends with show. The coins are read only at
	// the tap, and without a next match the tap does nothing.
	UITools::initListTap(row.find("supportBtn"), list, [candidate] {
		const auto& next = the<ColosseumController>().next;
		if (next)
			open<AlertView>(Stake{
			    .who = candidate.who, .name = candidate.name, .coins = next->coins_remain, .rate = candidate.rate});
	});
}

} // namespace mirevale::colosseum
