#pragma once

#include "modules/contests/colosseum/BetsPanel.h"
#include "modules/contests/colosseum/BracketPanel.h"
#include "modules/contests/colosseum/NextMatchPanel.h"
#include "pieces/OfferGrid.h"
#include "ui/ScreenView.h"

namespace mirevale::colosseum {

/// The colosseum: the next match, the bracket, the player's bets, and what guess coins are exchanged for.
class ColosseumView : public ScreenView {
public:
	ColosseumView();

	void onEnter() override;

private:
	enum Tab { Next = 1, Diagram, Support, Exchanges };

	void switchTab(int tab);
	/// Shows something that the server knows while its tab is open.
	template <class State>
	void showsOn(Tab tab, Known<State>& known, std::type_identity_t<std::function<void(const State&)>> show) {
		keep(known.watch([this, tab] { return isShown() && shown == tab; }, std::move(show)));
	}
	void updateExchange(const Exchange& exchange);
	void buy(const Exchange::Offer& offer);

	Known<Bracket> matches;
	Known<Bets> ownBets;
	Known<Exchange> exchange;
	/// The tab whose panel is there; 0 while all is being looked after.
	int shown = 0;

	NextMatchPanel next;
	BracketPanel bracket;
	BetsPanel bets;
	OfferGrid offers;
};

} // namespace mirevale::colosseum
