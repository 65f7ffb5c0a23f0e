/*
 * Draws one costume's cell: icon, frame colour and whether it is missing, owned or worn.
 */
#include "modules/fashion/FashionItem.h"

#include "common/fillWith.h"
#include "config/Goods.h"
#include "engine/ui/Layouts.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/role/RoleController.h"

namespace mirevale::fashion {

FashionItem::FashionItem() { fillWith(*this, loadLayout("fashion/fashionItem.xml")); }

void FashionItem::setFashionInfo(const FashionVo& costume) {
	// Being worn outranks being at hand. The values also name the pictures: 0.png for a missing
	// costume, 2.png for a worn one; an owned one shows none.
	enum Status { Missing, Owned, Worn } status = costume.on ? Worn : costume.isAtHand() ? Owned : Missing;
	find("cover")->setVisible(status == Missing);
	find("status")->setVisible(status != Owned);
	if (status != Owned) find<Picture>("status")->setPath(fmt::format("fashion/res/{}.png", int(status)));
	const auto* role = role::mainRole();
	// Icons depend on the job; before the role is known, job 1 stands in.
	find<Picture>("icon")->setPath(FashionUtils::getIconByType(costume.type, role ? role->job : 1));
	find<Picture>("frame")->setPath(fmt::format("commonUI/frame/color_{}.png", FashionUtils::colorOf(costume.type)));
}

} // namespace mirevale::fashion
