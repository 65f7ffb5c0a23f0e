#include "modules/social/friends/FriendOperateView.h"

#include "modules/social/friends/FriendController.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "ui/Alert.h"

namespace mirevale::friends {

FriendOperateView::FriendOperateView()
    : PopupView("friends/operate.xml") {
	onTap("duelBtn", [this] {
		onExit();
		the<FriendController>().duel(key);
	});
	onTap("inspectBtn", [this] {
		onExit();
		the<RoleController>().request13004(key);
	});
	onTap("deleteBtn", [this] {
		onExit();
		the<Alert>().showAlert(
		    {.content = "确定删除好友？", .confirm = [key = key] { the<FriendController>().part(key); }});
	});
}

void FriendOperateView::setInfo(const MyFriendVo& who) {
	key = who.key;
	find<Picture>("head")->setPath(FashionUtils::getIconByType(who.fashion_type, std::clamp(who.job, 1, 3)));
	setText("name", who.name);
	setText("level", fmt::format("Lv.{}", who.level));
	setText("power", std::to_string(who.fight_num));
}

} // namespace mirevale::friends
