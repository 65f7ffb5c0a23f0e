#include "modules/friends/FriendSearchView.h"

#include "engine/ui/TextField.h"
#include "modules/friends/FriendController.h"

namespace mirevale::friends {

FriendSearchView::FriendSearchView()
    : PopupView("friends/search.xml") {
	auto search = [this] {
		onExit();
		the<FriendController>().request61003(find<TextField>("text")->text());
	};
	onTap("searchBtn", search);
	find<TextField>("text")->onReturn(search);
}

void FriendSearchView::onEnter() {
	find<TextField>("text")->setText("");
	PopupView::onEnter();
}

} // namespace mirevale::friends
