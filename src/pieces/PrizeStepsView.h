#pragma once

#include "language/formatText.h"
#include "pieces/ActivityUtils.h"
#include "pieces/PrizeSteps.h"
#include "ui/PopupView.h"

namespace mirevale {

/// A pop-up with prizes at thresholds; its layout includes commonUI/prizeSteps.xml. Derive from it and say what it
/// shows, what the title of a prize is, as "得分%d分", and how one is taken.
class PrizeStepsView : public PopupView {
public:
	template <std::derived_from<PrizeSteps> Steps>
	PrizeStepsView(std::string_view layout, Known<Steps>& steps, std::string_view title,
	               std::function<void(int amount)> take)
	    : PopupView(layout)
	    , prizes(find<ScrollView>("prizes")) {
		shows(steps, [this, title, take = std::move(take)](const PrizeSteps& now) {
			setText("reached", std::to_string(now.reached));
			std::vector<Prize> all;
			for (const PrizeStep& step : now.steps)
				all.push_back({.title = formatText(title, step.amount),
				               .goods = ActivityUtils::getGoodsInfo(step.gift),
				               .state = step.state,
				               .take = [take, amount = step.amount] { take(amount); },
				               .note = fmt::format("{}/{}", now.reached, step.amount)});
			prizes.show(all);
		});
	}

private:
	PrizeList prizes;
};

} // namespace mirevale
