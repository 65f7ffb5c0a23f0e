#include "modules/activities/activity/play/VipGiftPage.h"

#include "pieces/ActivityUtils.h"
#include "player/RoleController.h"
#include "player/ownCoins.h"
#include "ui/tell.h"

namespace mirevale::activity {

namespace {
enum Sign { NoVip, Bought, Buyable };
int ownVip() { return mainRole() ? mainRole()->vip_level : 0; }
} // namespace

VipGiftPage::VipGiftPage()
    : RowShopPage("activity/play/vipGifts.xml") {
	shows(shop, [this](const auto& now) {
		setText("vip", std::string(activity_lang["act9_text2"]) + formatText(activity_lang["act9_text1"], ownVip()));
		std::vector<RowOffer> offers;
		for (const Gift& each : now.rows)
			if (each.sign != Bought)
				offers.push_back(
				    {.condition =
				         formatText(activity_lang[each.sign == NoVip ? "act17_content2" : "act17_content1"], each.vip),
				     .goods = ActivityUtils::getGoodsInfo(each.gift),
				     .price = each.price,
				     .buy = [this, each](const Cells& cells) { buy(each, cells); }});
		show(now.seconds, offers);
	});
}

void VipGiftPage::buy(const Gift& gift, const Cells& cells) {
	if (gift.vip > ownVip()) return refuse(activity_lang["act17_txt2"]);
	if (ownDiamonds() < gift.price) return UITools::showLeader(UITools::Diamonds);
	shop.order({.message = MessageWriter(30161).write<"c">(gift.id), .done = [this, cells] {
		            tell(activity_lang["act17_txt1"]);
		            deliver(cells);
	            }});
}

} // namespace mirevale::activity
