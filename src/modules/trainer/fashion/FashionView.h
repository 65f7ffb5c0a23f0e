#pragma once

#include "modules/trainer/fashion/FashionItem.h"
#include "modules/trainer/fashion/FashionNodeCodex.h"
#include "modules/trainer/fashion/FashionNodeFashion.h"
#include "modules/trainer/fashion/FashionNodeStrengthen.h"
#include "ui/ScreenView.h"

#include <optional>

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
	void showCostumes(std::vector<FashionVo> now);
	/// Shows a costume of the list, told by its type.
	void choose(int type);
	void itemClick(int type);
	/// The chosen one, or nothing.
	const FashionVo* costume() const;
	/// Puts on the chosen costume.
	void wear();
	/// Strengthens the chosen costume, or gives it a star, at the price that is shown.
	template <class Step>
	void improve(Known<Step>& step, int message, const char* sound);
	/// Shows what the next step of the chosen costume takes.
	void showStrength(const StrengthenVo& next);
	/// The team's, which grows with what the trainer wears.
	void showPower();
	/// Lets the trainer be glad in a shower of light.
	void celebrate(const char* sound);
	/// Announces a new level.
	void showRise();

	Known<std::vector<FashionVo>> costumes;
	/// What the next step of the chosen costume takes and brings.
	Known<StrengthenVo> strengths;
	Known<UpstarVo> starSteps;
	Known<CodexVo> suits;
	RowList<FashionItem> cells;
	FashionNodeFashion wearing;
	FashionNodeStrengthen strengthening;
	FashionNodeCodex codex;
	/// The worn costume first, then those that the player owns.
	std::vector<FashionVo> info;
	static constexpr int none = -1;
	int currTab = Wear, chosen = none;
	/// The chosen costume's strength that was shown last, to tell when it rises.
	std::optional<int> shownStrength;
};

} // namespace mirevale::fashion
