#pragma once

#include "modules/activity/play/PlayPage.h"
#include "modules/activity/play/WheelDraw.h"

namespace mirevale::activity {

/// The wheel whose spins come with every purchase, one or up to ten at a time.
class SpinningWheelPage : public PlayPage {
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

	void update(const Wheel& told);
	void spin(int times);

	WheelDraw draw;
	int spins = 0;
};

} // namespace mirevale::activity
