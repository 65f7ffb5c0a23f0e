#pragma once

#include "player/FriendVo.h"
#include "ui/PopupView.h"

namespace mirevale::friends {

/// What can be done with a friend: fight for fun, look at its pets, or part.
class FriendOperateView : public PopupView {
public:
	FriendOperateView();

	void setInfo(const MyFriendVo& who);

private:
	Key key;
};

} // namespace mirevale::friends
