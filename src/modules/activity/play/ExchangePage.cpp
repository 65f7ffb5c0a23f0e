/*
 * Offers gifts for things from the bag, as message 30220 lists them. Each exchange becomes an
 * offer of the general shop page, and its button leads to exchange(), which checks the limit and
 * the bag before it sends 30221.
 */
#include "modules/activity/play/ExchangePage.h"

#include "common/tell.h"
#include "language/Texts.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/activity/play/won.h"
#include "modules/bag/BagUtils.h"

namespace mirevale::activity {

namespace {
// As a count of what is left it would look used up, so it has to be tested apart from 0.
constexpr int unlimited = -1;
} // namespace

void ExchangePage::Exchanges::read(engine::MessageReader& message) {
	seconds = message.read<"i">();
	for (auto [id, gift, type, num, left] : message.list<"ciiii">()) rows.push_back({id, gift, type, num, left});
}

ExchangePage::ExchangePage()
    : RowShopPage("activity/play/merchant.xml", 30220) {
	// The button keeps its own copy of the exchange, because the list is only lent to this
	// function.
	shows<Exchanges>([this](const Exchanges& exchanges) {
		std::vector<RowOffer> offers;
		for (const Exchange& each : exchanges.rows)
			offers.push_back({.condition = std::string(activity_lang["act21_content3"]),
			                  .limit = each.left == unlimited ? formatText(activity_lang["act21_content4"], "不限")
			                                                  : formatText(activity_lang["act21_content4"], each.left),
			                  .goods = ActivityUtils::getGoodsInfo(each.gift),
			                  .price = each.num,
			                  .paidWith = each.type,
			                  .buy = [this, each] { exchange(each); },
			                  .word = "兑 换"});
		show(exchanges.seconds, std::move(offers));
	});
	does(30221, "result", [] {
		tell(activity_lang["act21_txt3"]);
		askWhatIsOwned();
	});
}

void ExchangePage::exchange(const Exchange& offer) {
	// With 0 left it ends here, while -1 passes. Then the bag is counted: 4 things for a price of
	// 5 are too few, and nothing is sent.
	if (offer.left <= 0 && offer.left != unlimited) return tell(activity_lang["act21_txt2"]);
	if (bag::BagUtils::getBagGoodsNumByTypeId(offer.type) < offer.num) return tell(activity_lang["act21_txt4"]);
	send<"c">(30221, offer.id);
}

} // namespace mirevale::activity
