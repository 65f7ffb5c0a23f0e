#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "modules/activities/activity/play/WheelDraw.h"
#include "ui/RowList.h"

namespace mirevale::activity {

/// The wheel with free spins and paid ones, and the shop for the score that they bring.
class LuckyWheelPage : public ActivityPage {
public:
	LuckyWheelPage();
	void onExit() override;

private:
	/// Something to be had for the score, and how often still.
	struct Exchange {
		int id = 0;
		BaseGoods goods;
		int left = 0, price = 0;
	};
	struct Wheel {
		void read(engine::MessageReader& message);
		int free = 0, price = 0, tenfold = 0, seconds = 0, score = 0;
		std::vector<SectorPrize> prizes;
		std::vector<Exchange> shop;
	};

	void show(const Wheel& now);
	void showShop(const Wheel& now);
	/// Spins for nothing as long as that is possible, else for diamonds, which the player is asked about.
	void spin(bool often);

	Known<Wheel> wheel{30070, activity_lang};
	Orders exchanges{activity_lang, "wheelShop"};
	WheelDraw draw;
	RowList<> rows;
};

} // namespace mirevale::activity
