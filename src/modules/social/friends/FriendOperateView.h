#pragma once

#include "modules/social/friends/FriendController.h"
#include "player/FashionUtils.h"
#include "player/FriendVo.h"
#include "player/RoleController.h"
#include "ui/Alert.h"
#include "ui/PopupView.h"

namespace mirevale::friends {

/// What can be done with a friend: fight for fun, look at its pets, or part.
class FriendOperateView : public PopupView {
public:
	FriendOperateView()
	    : PopupView("friends/operate.xml") {
		onTap("duelBtn", [this] {
			onExit();
			the<FriendController>().duel(key);
		});
		onTap("inspectBtn", [this] {
			onExit();
			the<RoleController>().showPlayer(key);
		});
		onTap("deleteBtn", [this] {
			onExit();
			the<Alert>().showAlert(
			    {.content = "确定删除好友？", .confirm = [key = key] { the<FriendController>().part(key); }});
		});
	}

	void setInfo(const MyFriendVo& who) {
		key = who.key;
		find<Picture>("head")->setPath(FashionUtils::getIconByType(who.fashion_type, std::clamp(who.job, 1, 3)));
		setText("name", who.name);
		setText("level", fmt::format("Lv.{}", who.level));
		setText("power", std::to_string(who.fight_num));
	}

private:
	Key key;
};

} // namespace mirevale::friends
