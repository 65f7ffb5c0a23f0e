#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/bag/PrizeList.h"

#include <array>

namespace mirevale::activity {

/// The gifts that follow the first top-up, one on each of three days.
class NewFirstCharge : public ActivityPage {
public:
	NewFirstCharge();

	void onEnter() override;

private:
	struct Day {
		int day = 0;
		bag::Prize::State state = bag::Prize::NotYet;
		int gift = 0;
	};

	/// Shows the gift of a day, counted from 1.
	void showDay(int day);
	/// How many days the player still has to wait for the gift of a day; 0 when none, or when the first top-up is
	/// still to come.
	int daysUntil(int day) const;
	void press();

	std::array<Day, 3> days;
	int nowday = 1;
};

} // namespace mirevale::activity
