#include "modules/activities/activity/play/GroupBuyPage.h"

#include "pieces/GoodsItem.h"
#include "pieces/flyToBag.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/runTo.h"
#include "ui/tell.h"

namespace mirevale::activity {

namespace {

constexpr size_t shownTiers = 4;

/// "8.5折", or "8折" for a whole number.
std::string discountText(int discount) {
	constexpr int tenths = 10;
	return discount % tenths == 0 ? fmt::format("{}折", discount / tenths)
	                              : fmt::format("{}.{}折", discount / tenths, std::abs(discount % tenths));
}

} // namespace

void GroupBuyPage::Offer::read(engine::MessageReader& message) {
	int type = 0, num = 0;
	std::tie(id, type, num, price, bought, discount, left) = message.read<"iiiHicC">();
	goods = {type, num};
	for (auto [units, tenths] : message.list<"hc">()) tiers.push_back({units, tenths});
}

double GroupBuyPage::Offer::progress() const {
	int before = 0;
	for (size_t i = 0; i < std::min(tiers.size(), shownTiers); ++i) {
		const int units = tiers[i].units;
		constexpr double part = 100.0 / shownTiers;
		if (bought <= units)
			return part * (static_cast<double>(i) +
			               (units > before ? std::max(0.0, 1.0 * (bought - before) / (units - before)) : 1));
		before = units;
	}
	return tiers.empty() ? 0 : 100;
}

void GroupBuyPage::Offers::read(engine::MessageReader& message) {
	seconds = message.read<"i">();
	list = message.list<Offer>();
}

GroupBuyPage::GroupBuyPage()
    : ActivityPage("activity/play/groupBuy.xml")
    , cells(find<ScrollView>("offers"), "activity/play/groupBuyItem.xml") {
	constexpr int size = 24;
	find<RichLabel>("slogan")->setLabelString(
	    ColorUtils::formatRichText(Palette::Green, activity_lang["groupSlogan"], size));
	find<RichLabel>("promise")->setLabelString(
	    ColorUtils::formatRichText(Palette::Gold, activity_lang["groupPromise"], size));
	onTap("buyBtn", [this] { buy(); });
	shows(offers, [this](const Offers& now) {
		showTime(now.seconds);
		show();
	});
}

void GroupBuyPage::buy() {
	if (!offers || chosen >= offers->list.size()) return;
	const Offer& offer = offers->list[chosen];
	if (offer.left <= 0) return refuse(activity_lang["soldOutToday"]);
	offers.order({.message = MessageWriter(30502).write<"i">(offer.id),
	              .price =
	                  [id = offer.id](const Offers& now) {
		                  auto found = std::ranges::find(now.list, id, &Offer::id);
		                  return found == now.list.end() ? 0 : found->price;
	                  },
	              .done =
	                  [this] {
		                  if (isShown()) flyToBag({find<GoodsItem>("prize")});
	                  }});
}

void GroupBuyPage::show() {
	const auto& list = offers->list;
	if (list.empty()) return end();
	cells.show(list.size(), [&](Node& row, size_t i) {
		row.find<GoodsItem>("goods")->setBaseGoodsInfo({list[i].goods.goods_type});
		row.find<Label>("discount")->setText(discountText(list[i].discount));
		UITools::initListTap(row.find("goods"), find("offers"), [this, i] { choose(i); });
	});
	choose(std::min(chosen, list.size() - 1));
}

void GroupBuyPage::choose(size_t number) {
	if (number >= offers->list.size()) return;
	chosen = number;
	for (size_t i = 0; i < cells.count(); ++i) cells.row(i)->find("light")->setVisible(i == chosen);
	const Offer& offer = offers->list[chosen];
	showTiers(offer);
	auto texts = activity_lang.list("act_group_buy");
	std::string discount = discountText(offer.discount);
	discount.resize(discount.size() - std::string_view("折").size());
	setText("bought", formatText(texts[2], offer.bought, discount));
	setText("price", formatText(texts[3], offer.price));
	setText("limit", formatText(texts[4], offer.left));
	setText("goodsName", offer.goods.goods_name);
	find<GoodsItem>("prize")->setBaseGoodsInfo(offer.goods);
	if (cells.count() > 1)
		find<ScrollView>("offers")->scrollToPercent(
		    100.0 * static_cast<double>(chosen) / static_cast<double>(cells.count() - 1), 0.5);
}

void GroupBuyPage::showTiers(const Offer& offer) {
	for (size_t i = 0; i < shownTiers; ++i) {
		const bool there = i < offer.tiers.size();
		setText(fmt::format("discount{}", i + 1), there ? discountText(offer.tiers[i].discount) : "");
		setText(fmt::format("units{}", i + 1), there ? std::to_string(offer.tiers[i].units) : "");
	}
	runTo(*find<LoadingBar>("bar"), offer.progress());
}

} // namespace mirevale::activity
