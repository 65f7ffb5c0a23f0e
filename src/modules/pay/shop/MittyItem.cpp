/*
 * Shows one coin bank as a picture that hands the bank to a callback when tapped; a bank that
 * isn't active is dimmed and locked.
 */
#include "modules/pay/shop/MittyItem.h"

#include "engine/ui/Layouts.h"
#include "ui/fillWith.h"

namespace mirevale::shop {

MittyItem::MittyItem(const Ref<Node>& strip, std::function<void(const GoldBagVo&)> tapped) {
	fillWith(*this, loadLayout("shop/mittyItem.xml"));
	// Reads info at the tap, so the callback gets the bank last set.
	UITools::initListTap(find("img"), strip, [this, tapped = std::move(tapped)] { tapped(info); });
}

void MittyItem::setInfo(const GoldBagVo& newInfo) {
	info = newInfo;
	auto picture = find<Picture>("img");
	picture->setPath(fmt::format("shop/newres2/icon{}.png", info.index));
	picture->setOpacity(info.active ? 255 : 130);
	find("lock")->setVisible(!info.active);
}

void MittyItem::setSelected(bool selected) { find("light")->setVisible(selected); }

} // namespace mirevale::shop
