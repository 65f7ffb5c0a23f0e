#pragma once

#include "ui/PopupView.h"

namespace mirevale::friends {

/// Looks for players by name or id.
class FriendSearchView : public PopupView {
public:
	FriendSearchView();

	void onEnter() override;
};

} // namespace mirevale::friends
