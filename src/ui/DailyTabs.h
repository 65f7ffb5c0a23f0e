#pragma once

#include "ui/CustomTabbar.h"

namespace mirevale {

/// The bar that leads from one of the three things for every day to the others: the sign-in (1), the worship hall (2)
/// and the daily fund (3). Each of these screens has it in its layout: <DailyTabs tab="2" size="600x60"/>. The way back
/// from all three is the home screen: the<Features>().open("town").
class DailyTabs : public CustomTabbar {
public:
	DailyTabs();

	/// Says on which of them the bar stands; that tab stays lit.
	void setTab(int tab);

private:
	int own = 1;
};

} // namespace mirevale
