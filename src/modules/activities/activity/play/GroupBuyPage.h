#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "player/BaseGoods.h"
#include "ui/RowList.h"

namespace mirevale::activity {

/// Things that become cheaper the more of them all players buy together.
class GroupBuyPage : public ActivityPage {
public:
	GroupBuyPage();

private:
	/// From so many units on, so many tenths of the price per cent are asked.
	struct Tier {
		int units = 0, discount = 0;
	};
	struct Offer {
		void read(engine::MessageReader& message);
		/// How full the bar is that has a part for each tier, in per cent.
		double progress() const;
		int id = 0;
		BaseGoods goods;
		int price = 0, bought = 0, discount = 0, left = 0;
		std::vector<Tier> tiers;
	};
	struct Offers {
		void read(engine::MessageReader& message);
		int seconds = 0;
		std::vector<Offer> list;
	};

	void show();
	void choose(size_t offer);
	void showTiers(const Offer& offer);
	void buy();

	Known<Offers> offers{30501, activity_lang};
	size_t chosen = 0;
	RowList<> cells;
};

} // namespace mirevale::activity
