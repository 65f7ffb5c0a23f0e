#include "modules/activities/activity/PagePopup.h"

#include "modules/activities/activity/ActivityPages.h"

namespace mirevale::activity {

PagePopup::PagePopup()
    : PopupView("activity/pagePopup.xml") {
	listen(PAGE_ENDED, [this] {
		if (isShown()) onExit();
	});
}

void PagePopup::onEnter() {
	PopupView::onEnter();
	page = the<ActivityPages>().find(type);
	if (page) page->enterIn(*find("page"));
}

void PagePopup::onExit() {
	if (auto* shown = std::exchange(page, nullptr)) shown->onExit();
	PopupView::onExit();
}

} // namespace mirevale::activity
