#include "modules/activities/activity/play/RowShopPage.h"

#include "pieces/GoodsUseView.h"
#include "pieces/flyToBag.h"
#include "pieces/won.h"
#include "ui/RichLabel.h"
#include "ui/SecondTap.h"

namespace mirevale::activity {

RowShopPage::RowShopPage(const char* layout)
    : ActivityPage(layout)
    , rows(find<ScrollView>("offers"), "activity/play/offerRow.xml", {.gap = {0, 8}}) {}

void RowShopPage::onEnter() {
	ActivityPage::onEnter();
	find<ScrollView>("offers")->scrollToStart();
}

void RowShopPage::show(int seconds, const std::vector<RowOffer>& offers) {
	showTime(seconds);
	if (offers.empty()) return end();
	const size_t before = rows.count();
	rows.show(offers.size(), [&](Node& row, size_t i) {
		showRow(row, offers[i]);
		// What is sold out makes room for the next.
		if (before > offers.size()) SecondTap::hasChanged(*row.find("buyBtn"));
	});
}

void RowShopPage::deliver(const Cells& cells) const {
	if (isShown()) flyToBag(cells);
}

void RowShopPage::showRow(Node& row, const RowOffer& offer) {
	row.find<RichLabel>("condition")->setLabelString(offer.condition);
	row.find<RichLabel>("limit")->setLabelString(offer.limit);
	offer.price.show(*row.find<Money>("price"));
	constexpr size_t most = 4;
	Cells cells;
	for (size_t i = 0; i < most; ++i) {
		auto cell = row.find<GoodsItem>(fmt::format("goods{}", i + 1));
		cell->setVisible(i < offer.goods.size());
		if (i >= offer.goods.size()) continue;
		showThing(*cell, offer.goods[i]);
		cells.push_back(cell);
	}
	// A single thing leaves room to tell of it.
	row.find<RichLabel>("about")->setLabelString(offer.goods.size() == 1 ? descriptionOf(offer.goods.front()) : "");
	auto button = row.find<Button>("buyBtn");
	button->setTitle(offer.word);
	UITools::initListTap(button, find("offers"), [buy = offer.buy, cells] { buy(cells); });
}

} // namespace mirevale::activity
