#include "modules/colosseum/ColosseumView.h"

#include "common/CustomTabbar.h"
#include "common/Money.h"
#include "modules/colosseum/ColosseumController.h"
#include "modules/colosseum/ColosseumEvents.h"
#include "modules/colosseum/ColosseumWords.h"

namespace mirevale::colosseum {

ColosseumView::ColosseumView()
    : ScreenView("colosseum/colosseum.xml")
    , next(find("panel1"))
    , bracket(find("panel2"), [this] { find<CustomTabbar>("tabs")->changeIndex(Support); })
    , bets(find("panel3"))
    , offers(find<ScrollView>("offers")) {
	find<Money>("coins_own")->setPicture(coinPicture);
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { switchTab(tab); });
	listen(NEXT_BATTLE_UPDATE, [this](const NextMatch& match) { next.updateNextBattle(match); });
	listen(DIAGRAM_UPDATE, [this](const Bracket& matches) { bracket.updateDiagram(matches); });
	listen(SUPPORT_UPDATE, [this](const Bets& own) {
		bets.updateSupport(own);
		next.tellBet(own);
	});
	listen(EXCHANGE_UPDATE, [this](const Exchange& exchange) { updateExchange(exchange); });
	listen(COLOSSEUM_MAINTAINENCE, [this] {
		if (isShown()) switchTab(find<CustomTabbar>("tabs")->tabtype());
	});
}

void ColosseumView::onEnter() {
	ScreenView::onEnter();
	switchTab(find<CustomTabbar>("tabs")->tabtype());
}

void ColosseumView::switchTab(int tab) {
	auto& colosseum = ColosseumController::getInstance();
	// The exchange goes on whatever happens to the arena.
	const bool resting = colosseum.model.maintained && tab != Exchanges;
	for (int each = Next; each <= Exchanges; ++each)
		find(fmt::format("panel{}", each))->setVisible(each == tab && !resting);
	find("maintenance")->setVisible(resting);
	if (resting) return;
	if (tab == Next) colosseum.request57105();
	if (tab == Diagram) {
		bracket.forget();
		colosseum.request57104();
	}
	if (tab == Support) colosseum.request57109();
	if (tab == Exchanges) colosseum.request57110();
}

void ColosseumView::updateExchange(const Exchange& exchange) {
	find<Money>("coins_own")->setAmount(exchange.coins_own);
	find("soldOut")->setVisible(exchange.list.empty());
	const auto labels = ColosseumWords.list("exchange");
	std::vector<bag::Offer> cells;
	for (const auto& offer : exchange.list) {
		const bool inAll = offer.limit == 1;
		const int most = inAll ? offer.limit : offer.limit_daily;
		const int left = most - std::clamp(inAll ? offer.bought : offer.bought_daily, 0, std::max(most, 0));
		cells.push_back({.goods = {offer.goods_id, offer.num},
		                 .price = Price::ofPoints(offer.cost, coinPicture, "竞猜币", exchange.coins_own),
		                 .left = left,
		                 .buy = [id = offer.id] { ColosseumController::getInstance().request57111(id); },
		                 .limit = fmt::format("{}{}/{}", labels[inAll ? 1 : 2], left, most)});
	}
	offers.show(std::move(cells));
}

} // namespace mirevale::colosseum
