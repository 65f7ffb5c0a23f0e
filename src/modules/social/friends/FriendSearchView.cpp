#include "modules/social/friends/FriendSearchView.h"

#include "engine/ui/TextField.h"
#include "modules/social/friends/FriendView.h"

namespace mirevale::friends {

FriendSearchView::FriendSearchView()
    : PopupView("friends/search.xml") {
	auto search = [this] {
		onExit();
		the<FriendView>().search(find<TextField>("text")->text());
	};
	onTap("searchBtn", search);
	find<TextField>("text")->onReturn(search);
}

void FriendSearchView::onEnter() {
	find<TextField>("text")->setText("");
	PopupView::onEnter();
}

} // namespace mirevale::friends
