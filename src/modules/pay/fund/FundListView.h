#pragma once

#include "core/engine.h"
#include "engine/ui/Panel.h"

namespace mirevale::fund {

/// A column of digits that turns, of which one is seen.
class FundListView : public Panel {
public:
	FundListView();

	/// Shows a digit at once.
	void setInfo(int digit);
	/// Turns to a digit, which takes so many seconds.
	void turnTo(int digit, double seconds);

private:
	/// Puts these digits below each other, the first in the window.
	void initItems(const std::vector<int>& digits);

	Ref<Node> strip = make<Node>();
};

} // namespace mirevale::fund
