#include "modules/activity/play/VipGiftPage.h"

#include "common/tell.h"
#include "language/Texts.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/activity/play/won.h"
#include "modules/role/RoleController.h"

namespace mirevale::activity {

namespace {
enum Sign { NoVip, Bought, Buyable };
int ownDiamonds() { return role::mainRole() ? role::mainRole()->golds : 0; }
int ownVip() { return role::mainRole() ? role::mainRole()->vip_level : 0; }
} // namespace

void VipGiftPage::Gifts::read(engine::MessageReader& message) {
	seconds = message.read<"i">();
	for (auto [id, vip, gift, price, sign] : message.list<"cciic">())
		if (sign != Bought) rows.push_back({id, vip, gift, price, sign});
}

VipGiftPage::VipGiftPage()
    : RowShopPage("activity/play/vipGifts.xml", 30160) {
	shows<Gifts>([this](const Gifts& gifts) {
		setText("vip", std::string(activity_lang["act9_text2"]) + formatText(activity_lang["act9_text1"], ownVip()));
		std::vector<RowOffer> offers;
		for (const Gift& each : gifts.rows)
			offers.push_back({.condition = formatText(
			                      activity_lang[each.sign == NoVip ? "act17_content2" : "act17_content1"], each.vip),
			                  .goods = ActivityUtils::getGoodsInfo(each.gift),
			                  .price = each.price,
			                  .buy = [this, each] { buy(each); }});
		show(gifts.seconds, std::move(offers));
	});
	does(30161, "result", [] {
		tell(activity_lang["act17_txt1"]);
		askWhatIsOwned();
	});
}

void VipGiftPage::buy(const Gift& gift) {
	if (gift.vip > ownVip()) return tell(activity_lang["act17_txt2"]);
	if (ownDiamonds() < gift.price) return UITools::showLeader(UITools::Diamonds);
	send<"c">(30161, gift.id);
}

} // namespace mirevale::activity
