#pragma once

#include "base/ScreenView.h"
#include "modules/bag/OfferGrid.h"
#include "modules/colosseum/BetsPanel.h"
#include "modules/colosseum/BracketPanel.h"
#include "modules/colosseum/NextMatchPanel.h"

namespace mirevale::colosseum {

/// The colosseum: the next match, the bracket, the player's bets, and what guess coins are exchanged for.
class ColosseumView : public ScreenView {
public:
	ColosseumView();

	void onEnter() override;

private:
	enum Tab { Next = 1, Diagram, Support, Exchanges };

	void switchTab(int tab);
	void updateExchange(const Exchange& exchange);

	NextMatchPanel next;
	BracketPanel bracket;
	BetsPanel bets;
	bag::OfferGrid offers;
};

} // namespace mirevale::colosseum
