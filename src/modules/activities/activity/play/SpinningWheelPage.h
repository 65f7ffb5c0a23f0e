#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "modules/activities/activity/play/WheelDraw.h"

namespace mirevale::activity {

/// The wheel whose spins come with every purchase, one or up to ten at a time.
class SpinningWheelPage : public ActivityPage {
public:
	SpinningWheelPage();
	void onEnter() override;
	void onExit() override;

private:
	struct Wheel {
		void read(engine::MessageReader& message);
		int spins = 0, price = 0, seconds = 0;
		std::vector<SectorPrize> prizes;
	};

	void spin(int times);

	Known<Wheel> wheel{30020, activity_lang};
	WheelDraw draw;
};

} // namespace mirevale::activity
