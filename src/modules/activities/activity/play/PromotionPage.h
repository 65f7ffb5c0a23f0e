#pragma once

#include "engine/ui/PageView.h"
#include "modules/activities/activity/ActivityPage.h"
#include "pieces/GoodsItem.h"
#include "ui/CustomTabbar.h"
#include "ui/RowList.h"

namespace mirevale::activity {

/// A ranking of who has grown the most, a shop beside it, and on a second page divine equipment for pearls.
class PromotionPage : public ActivityPage {
public:
	PromotionPage();

private:
	/// Something to be had, several at once, and what that costs.
	struct Row {
		bool operator==(const Row&) const = default;
		int type = 0, num = 0, price = 0;
	};
	struct Promotion {
		void read(engine::MessageReader& message);
		/// What players are compared by, from 1; 0 while nothing is on.
		int kind = 0, seconds = 0, place = 0, value = 0;
		std::vector<Row> shop, exchange;
	};
	struct Ranked {
		void read(engine::MessageReader& message) { std::tie(who, name, value, place) = message.read<"ksic">(); }
		Key who;
		std::string name;
		int value = 0, place = 0;
	};
	struct Ranking {
		void read(engine::MessageReader& message) {
			kind = message.read<"c">();
			players = message.list<Ranked>();
		}
		int kind = 0;
		std::vector<Ranked> players;
	};

	void show(const Promotion& now);
	/// What there is for pearls, and how many the player has.
	void showExchange(const Promotion& now);
	void showRanking(const std::vector<Ranked>& all);
	void showItem(Node& cell, const Row& row, bool forPearls);
	/// Buys so many of a row, or exchanges them for pearls, which then fly from a cell into the bag.
	void buy(const Row& row, bool forPearls, int count, const Ref<GoodsItem>& cell);
	/// Leads to where what counts now grows.
	void go() const;

	Known<Promotion> promotion{53000, activity_lang, "cuxiao_result"};
	Known<Ranking> ranking{53003, activity_lang};
	RowList<> lines, shop, exchange;
	Ref<PageView> pages;
	Ref<CustomTabbar> tabs;
};

} // namespace mirevale::activity
