#pragma once

#include "base/ScreenView.h"
#include "modules/fashion/FashionItem.h"
#include "modules/fashion/FashionNodeCodex.h"
#include "modules/fashion/FashionNodeFashion.h"
#include "modules/fashion/FashionNodeStrengthen.h"
#include "modules/fashion/FashionNodeUpstar.h"

namespace mirevale::fashion {

/// The screen of the trainer's costumes. The chosen one stands large in the middle, also before the player owns it;
/// tabs put it on, strengthen it, give it stars, and show the suits that costumes belong to.
class FashionView : public ScreenView {
public:
	FashionView();

	void onEnter() override;

private:
	enum Tab { Wear = 1, Strengthen, Upstar, Codex };

	/// Turns to a tab and asks for what it shows.
	void switchTab(int tab);
	/// Shows a costume of the list, counted from 1.
	void switchCurrItem(int item);
	void itemClick(int item);
	void setScroll(const std::vector<FashionVo>& list);
	/// The chosen costume, or nothing.
	const FashionVo* costume() const;
	/// The team's, which grows with what the trainer wears.
	void showPower();
	/// Lets the trainer be glad in a shower of light.
	void celebrate(const char* sound);
	/// Announces a new level.
	void showRise();

	RowList<FashionItem> cells;
	FashionNodeFashion wearing;
	FashionNodeStrengthen strengthening;
	FashionNodeUpstar stars;
	FashionNodeCodex codex;
	std::vector<FashionVo> info;
	int currTab = Wear, currItem = 0;
	/// The strength that was shown last, to tell when it rises.
	std::pair<int, int> shownStrength;
};

} // namespace mirevale::fashion
