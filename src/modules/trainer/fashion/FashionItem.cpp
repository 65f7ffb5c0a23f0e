#include "modules/trainer/fashion/FashionItem.h"

#include "engine/ui/Layouts.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "ui/fillWith.h"

namespace mirevale::fashion {

FashionItem::FashionItem() { fillWith(*this, loadLayout("fashion/fashionItem.xml")); }

void FashionItem::setFashionInfo(const FashionVo& costume) {
	enum Status { Missing, Owned, Worn } status = costume.on ? Worn : costume.isAtHand() ? Owned : Missing;
	find("cover")->setVisible(status == Missing);
	find("status")->setVisible(status != Owned);
	if (status != Owned) find<Picture>("status")->setPath(fmt::format("fashion/res/{}.png", int(status)));
	const auto* role = mainRole();
	find<Picture>("icon")->setPath(FashionUtils::getIconByType(costume.type, role ? role->job : 1));
	find<Picture>("frame")->setPath(fmt::format("commonUI/frame/color_{}.png", FashionUtils::colorOf(costume.type)));
}

} // namespace mirevale::fashion
