#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/PrizeList.h"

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
		Prize::State state = Prize::NotYet;
		int gift = 0;
	};
	struct Gifts {
		void read(engine::MessageReader& message);
		/// How many days the player still has to wait for the gift of a day, counted from 1; 0 when none, or when the
		/// first top-up is still to come.
		int daysUntil(int day) const;
		const Day& of(int day) const { return days[static_cast<size_t>(day - 1)]; }
		std::array<Day, 3> days;
	};

	void show(const Gifts& now);
	void press();

	Known<Gifts> gifts{30405, activity_lang};
	/// The day whose gift is shown.
	int nowday = 1;
};

} // namespace mirevale::activity
