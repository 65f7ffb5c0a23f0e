#pragma once

#include "engine/ui/TextField.h"
#include "modules/social/friends/FriendView.h"
#include "ui/PopupView.h"

namespace mirevale::friends {

/// Looks for players by name or id.
class FriendSearchView : public PopupView {
public:
	FriendSearchView()
	    : PopupView("friends/search.xml") {
		auto search = [this] {
			onExit();
			the<FriendView>().search(find<TextField>("text")->text());
		};
		onTap("searchBtn", search);
		find<TextField>("text")->onReturn(search);
	}

	void onEnter() override {
		find<TextField>("text")->setText("");
		PopupView::onEnter();
	}
};

} // namespace mirevale::friends
