#include "modules/daily/dailyGift/DailyGiftItem.h"

#include "config/Gift.h"
#include "engine/ui/Layouts.h"
#include "pieces/flyToBag.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/lightBurst.h"

namespace mirevale::dailyGift {

namespace {

/// What a gift holds for the player's trainer, in the colours of the things.
std::string contentsOf(const Config::GiftRow& gift) {
	constexpr int size = 20, godColour = 6;
	const auto* role = mainRole();
	std::string markup;
	for (const auto& thing : gift.goods) {
		if (thing.job != 0 && (!role || thing.job != role->job)) continue;
		const auto& row = Config::Goods[thing.type_id];
		const bool god = thing.god_equip > 0 && thing.god_star > 0;
		const int colour = god ? godColour : (thing.level > 0 ? thing.level : row.color) + 1;
		markup += ColorUtils::formatRichText(colour, fmt::format("{}x{} ", row.goods_name, thing.num), size);
	}
	return markup;
}

} // namespace

DailyGiftItem::DailyGiftItem(const Ref<Node>& list, std::function<void(int)> claim)
    : panel(loadLayout("dailyGift/dailyGiftItem.xml")) {
	fillWith(*this, panel);
	panel->find("shine")->run(forever(rotateBy(3, 180)));
	UITools::initListTap(panel->find("getBtn"), list, [this, claim = std::move(claim)] { claim(kind); });
}

void DailyGiftItem::setItemInfo(const DailyGiftVo& gift) {
	kind = gift.gift_type;
	for (const char* name : {"getBtn", "shine"}) panel->find(name)->setVisible(gift.isCanGet);
	panel->find("gotSign")->setVisible(!gift.isCanGet);
	const BaseGoods goods(gift.gift_typeId);
	panel->find<GoodsItem>("goods")->setBaseGoodsInfo(goods);
	panel->find<Label>("giftName")->setText(goods.goods_name);
	panel->find<RichLabel>("contents")->setLabelString(contentsOf(Config::Gift[gift.gift_typeId]));
}

void DailyGiftItem::deliver() {
	const auto gift = panel->find<GoodsItem>("goods");
	flyToBag({gift});
	lightBurst(*panel, gift->position(), 1.2f);
}

} // namespace mirevale::dailyGift
