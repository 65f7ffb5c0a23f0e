#pragma once

#include "common/CustomTabbar.h"
#include "common/RowList.h"
#include "engine/ui/PageView.h"
#include "modules/activity/play/PlayPage.h"

namespace mirevale::activity {

/// A ranking of who has grown the most, a shop beside it, and on a second page divine equipment for pearls.
class PromotionPage : public PlayPage {
public:
	PromotionPage();

private:
	/// Something to be had, several at once, and what that costs.
	struct Row {
		int type = 0, num = 0, price = 0;
	};
	struct Promotion {
		void read(engine::MessageReader& message);
		/// What players are compared by, from 1; 0 while nothing is on.
		int kind = 0, seconds = 0, place = 0, value = 0;
		std::vector<Row> shop, exchange;
	};
	struct Ranked {
		Key who;
		std::string name;
		int value = 0, place = 0;
	};

	void update();
	void showPearls();
	void showRanking(const std::vector<Ranked>& all);
	void showItem(Node& cell, const Row& row, bool forPearls);
	/// Leads to where what counts now grows.
	void go() const;

	Promotion model;
	RowList<> ranking, shop, exchange;
	Ref<PageView> pages;
	Ref<CustomTabbar> tabs;
};

} // namespace mirevale::activity
