/*
 * Runs the four tabs of the colosseum and asks the server for what the open one shows. switchTab
 * sets the visible panel and sends the request, and the answers reach the panels through watchers
 * that check which tab is open. The state of the colosseum leads back into switchTab, so a
 * maintenance notice comes and goes without a tap.
 */
#include "modules/contests/colosseum/ColosseumView.h"

#include "modules/contests/colosseum/ColosseumController.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "ui/CustomTabbar.h"
#include "ui/Money.h"
#include "ui/withOpenings.h"

namespace mirevale::colosseum {

ColosseumView::ColosseumView()
    : ScreenView("colosseum/colosseum.xml")
    , matches(57104, colosseum_lang)
    , ownBets(57109, colosseum_lang)
    , exchange(57110, colosseum_lang)
    , next(find("panel1"))
    , bracket(find("panel2"), [this] { find<CustomTabbar>("tabs")->changeIndex(Support); })
    , bets(find("panel3"))
    , offers(find<ScrollView>("offers")) {
	find<Money>("coins_own")->setPicture(coinPicture);
	setText("calendar",
	        withOpenings("{colosseum.entry.days}报名，{colosseum.days}比赛\n八位实力相当的训练师一路淘汰，决出冠军"));
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { switchTab(tab); });
	auto& colosseum = the<ColosseumController>();
	showsOn(Next, colosseum.next, [this](const NextMatch& match) {
		// The panel says when the bets are needed too; their answer comes back to it through
		// tellBet below.
		if (next.updateNextBattle(match)) ownBets.ask();
	});
	matches.askEvery(20);
	showsOn(Diagram, matches, [this](const Bracket& now) { bracket.updateDiagram(now); });
	keep(ownBets.watch([this] { return isShown(); },
	                   [this](const Bets& now) {
		                   bets.updateSupport(now);
		                   next.tellBet(now);
	                   }));
	showsOn(Exchanges, exchange, [this](const Exchange& now) { updateExchange(now); });
	// Runs the selected tab through switchTab again, as a new state may hide or bring back its
	// panel.
	keep(colosseum.state.watch([this] { return isShown(); },
	                           [this](const ColosseumState&) { switchTab(find<CustomTabbar>("tabs")->tabtype()); }));
}

void ColosseumView::onEnter() {
	ScreenView::onEnter();
	// Forgets the last tab, or switchTab would find no change and ask for nothing on a second
	// visit.
	shown = 0;
	switchTab(find<CustomTabbar>("tabs")->tabtype());
}

void ColosseumView::switchTab(int tab) {
	// The exchange goes on whatever happens to the arena.
	const bool resting =
	    the<ColosseumController>().state.orEmpty().code == ColosseumState::Maintained && tab != Exchanges;
	// The tab numbers are also the panel numbers, so the order of the enum and the layout must
	// agree.
	for (int each = Next; each <= Exchanges; ++each)
		find(fmt::format("panel{}", each))->setVisible(each == tab && !resting);
	find("maintenance")->setVisible(resting);
	// Resting counts as tab 0. When it ends, the tab differs from 0 and its data is asked for
	// afresh.
	const int now = resting ? 0 : tab;
	// Visibility is set above in any case, but a request goes out only when the tab has changed.
	if (std::exchange(shown, now) == now) return;
	if (shown == Next) the<ColosseumController>().next.ask();
	if (shown == Diagram) matches.ask();
	if (shown == Support) ownBets.ask();
	if (shown == Exchanges) exchange.ask();
}

void ColosseumView::updateExchange(const Exchange& now) {
	find<Money>("coins_own")->setAmount(now.coins_own);
	const auto labels = colosseum_lang.list("exchange");
	std::vector<Offer> cells;
	for (const auto& offer : now.list) {
		// An offer with a total limit of 1 is counted over all time, any other by the day.
		const bool inAll = offer.limit == 1;
		const int most = inAll ? offer.limit : offer.limit_daily;
		// With a daily limit of 5 and 2 bought, 3 are left and the label ends in 3/5. The inner
		// maximum keeps the upper bound of the clamp from falling below 0, which std::clamp
		// doesn't allow.
		const int left = most - std::clamp(inAll ? offer.bought : offer.bought_daily, 0, std::max(most, 0));
		cells.push_back({.goods = {offer.goods_id, offer.num},
		                 .price = Price::ofPoints(offer.cost, coinPicture, "竞猜币", now.coins_own),
		                 .left = left,
		                 .buy = [this, offer] { buy(offer); },
		                 .limit = fmt::format("{}{}/{}", labels[inAll ? 1 : 2], left, most)});
	}
	offers.show(std::move(cells));
}

void ColosseumView::buy(const Exchange::Offer& offer) {
	// The condition holds while the list still has this offer with the same goods at no higher
	// cost: shown at 50, it holds at 40 but not at 60.
	exchange.order({.message = MessageWriter(57111).write<"i">(offer.id), .stands = [offer](const Exchange& now) {
		                return std::ranges::any_of(now.list, [&](const Exchange::Offer& one) {
			                return one.id == offer.id && one.goods_id == offer.goods_id && one.cost <= offer.cost;
		                });
	                }});
}

} // namespace mirevale::colosseum
