/*
 * Shows one coin bank by its number and whether it is active. A tap hands an active bank to the
 * callback, if one is set; for a locked one it names the price and the VIP level, and only
 * confirming sends request 28802.
 */
#include "modules/shop/MittyItem.h"

#include "common/Alert.h"
#include "common/fillWith.h"
#include "engine/ui/Layouts.h"
#include "modules/shop/ShopController.h"

namespace mirevale::shop {

MittyItem::MittyItem(const Ref<Node>& strip) {
	fillWith(*this, loadLayout("shop/mittyItem.xml"));
	UITools::initListTap(find("img"), strip, [this] { tapped(); });
}

void MittyItem::setInfo(const GoldBagVo& newInfo) {
	info = newInfo;
	auto picture = find<Picture>("img");
	picture->setPath(fmt::format("shop/newres2/icon{}.png", info.index));
	picture->setOpacity(info.active ? 255 : 130);
	find("lock")->setVisible(!info.active);
}

void MittyItem::setSelected(bool selected) { find("light")->setVisible(selected); }

void MittyItem::tapped() {
	if (info.active) {
		if (function) function(info);
		return;
	}
	// The index is copied, so confirming concerns the bank named in the question even if the item
	// has been given another since.
	Alert::getInstance().showAlert(
	    {.content = fmt::format("激活需要花费{}钻石，会员等级需达到vip{}，是否继续激活?", info.actGolds, info.actVip),
	     .title = "提  示",
	     .confirm = [index = info.index] { the<ShopController>().request28802(index); },
	     .cancelLabel = "取消",
	     .confirmLabel = "确定"});
}

} // namespace mirevale::shop
