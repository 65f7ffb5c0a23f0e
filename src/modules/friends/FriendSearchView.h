#pragma once

#include "base/PopupView.h"

namespace mirevale::friends {

/// Looks for players by name or id.
class FriendSearchView : public PopupView {
public:
	FriendSearchView();

	void onEnter() override;
};

} // namespace mirevale::friends
