/*
 * Lends a whole screen to the page of one activity. setInfo() has to come before onEnter(), which
 * picks title and page by the type.
 */
#include "modules/activity/PageScreen.h"

#include "common/HelpView.h"
#include "modules/activity/ActivityPages.h"

namespace mirevale::activity {

PageScreen::PageScreen()
    : ScreenView("activity/pageScreen.xml", {.tab = 1}) {
	// The page isn't checked here, because onEnter() hides the button when there is none.
	onTap("helpBtn", [this] { HelpView::getInstance().initInfo(page->help); });
	listen(PAGE_ENDED, [this] {
		if (isShown()) back();
	});
}

void PageScreen::onEnter() {
	ScreenView::onEnter();
	constexpr int packs = 0;
	setText("title", type == packs ? "限时抢购" : std::string(activity_lang.list("act_name")[type]));
	page = the<ActivityPages>().find(type);
	find("helpBtn")->setVisible(page && !page->help.empty());
	if (page) page->enterIn(*find("page"));
}

void PageScreen::onExit() {
	if (page) page->onExit();
	ScreenView::onExit();
}

} // namespace mirevale::activity
