#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/PrizeList.h"

#include <array>

namespace mirevale::activity {

/// Gifts for top-ups on several days in a row, in three tiers.
class ContinuousPage : public ActivityPage {
public:
	ContinuousPage();
	void onEnter() override;

private:
	struct Gift {
		void read(engine::MessageReader& message);
		int key = 0, state = 0, day = 0, golds = 0;
		std::vector<BaseGoods> goods;
	};
	struct Gifts {
		void read(engine::MessageReader& message);
		int begin = 0, end = 0;
		std::array<std::vector<Gift>, 3> tiers;
	};

	/// Shows the chosen tier.
	void show();

	Known<Gifts> gifts{36600, activity_lang, "acvContinuousResult"};
	PrizeList prizes;
};

} // namespace mirevale::activity
