#pragma once

#include "common/MeantPress.h"
#include "common/RowList.h"
#include "modules/activity/play/PlayPage.h"
#include "modules/bag/BaseGoods.h"

#include <functional>

namespace mirevale::activity {

/// What a shop of rows sells.
struct RowOffer {
	/// Stand above it, in markup: who may buy, and how often still.
	std::string condition, limit;
	std::vector<bag::BaseGoods> goods;
	int price = 0;
	/// An item type that is paid in place of diamonds.
	int paidWith = 0;
	/// What the button does, and what it says.
	std::function<void()> buy;
	const char* word = "购 买";
};

/// A page that lists offers in rows under the time that they still stand.
class RowShopPage : public PlayPage {
protected:
	RowShopPage(const char* layout, int question);
	void onEnter() override;
	/// Shows the offers; without any the page closes.
	void show(int seconds, std::vector<RowOffer> newOffers);

private:
	void showRow(Node& row, const RowOffer& offer);

	RowList<> rows;
	std::vector<RowOffer> offers;
	MeantPress press;
};

} // namespace mirevale::activity
