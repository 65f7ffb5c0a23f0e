/*
 * Draws the notice board as two pages in one popup, the list of titles and a single notice. Both
 * pages go through turn, which sets isShowingTitle, and the close button goes by that flag: it
 * leads from a notice back to the titles, and from the titles out. The rows hold references into
 * entries, so that vector must not change while they stand.
 */
#include "modules/start/loginNotice/LoginNoticeViewNew.h"

#include "core/Edition.h"
#include "engine/scene/Label.h"
#include "engine/ui/Layouts.h"
#include "modules/start/loginNotice/noticeText.h"
#include "ui/UITools.h"

namespace mirevale::loginNotice {

LoginNoticeViewNew::LoginNoticeViewNew()
    : PopupView("loginNotice/loginNoticeNew.xml")
    , entries(the<GetServerList>().NoticeArray.content)
    , list(root->find<ScrollView>("list"))
    , text(root->find<ScrollView>("text"))
    , textBg(root->find("textBg"))
    , title(root->find<Label>("title")) {
	// Sorts the view's own copy; the source keeps its order, on which LoginNoticeController's
	// digest depends. Equal order_ids stay as they came.
	std::stable_sort(entries.begin(), entries.end(),
	                 [](const auto& one, const auto& other) { return one.order_id < other.order_id; });
	UITools::initButton(root->find("closeBtn"), [this] {
		if (isShowingTitle)
			onExit();
		else
			showTitles();
	});
	title->setBox({196, 0});
	title->setFit(true);
	root->find("mascot")->setVisible(!the<Edition>().MIREVALE_EXAMINE);
}

void LoginNoticeViewNew::onEnter() {
	// A board that is already open keeps its page, so a notice being read isn't replaced by the
	// list.
	if (!isShown()) showTitles();
	PopupView::onEnter();
}

void LoginNoticeViewNew::turn(bool toTitles) {
	bool review = the<Edition>().MIREVALE_EXAMINE;
	isShowingTitle = toTitles;
	list->setVisible(toTitles && !review);
	text->setVisible(!toTitles);
	textBg->setVisible(!toTitles);
}

void LoginNoticeViewNew::showTitles() {
	constexpr float rowHeight = 160;
	turn(true);
	title->setText(the<Edition>().MIREVALE_EXAMINE ? "欢迎进入游戏" : "游戏公告");
	list->removeChildren();
	// Rows are placed from the top down. In a list 500 high, two entries start from y = 500 and
	// stand at 340 and 180; five need 800 and stand at 640 down to 0.
	float y = std::max(list->size().height, rowHeight * static_cast<float>(entries.size()));
	list->setInnerSize({list->size().width, y});
	list->scrollToStart();
	for (const auto& entry : entries) {
		auto row = loadLayout("loginNotice/noticeItem.xml");
		row->setPosition(2, y -= rowHeight);
		row->find<Label>("title")->setText(entry.des1);
		row->find<Label>("summary")->setText(entry.content1);
		UITools::initListTap(row->find("bg"), list, [this, &entry] { showText(entry); });
		list->add(row);
	}
}

void LoginNoticeViewNew::showText(const NoticeRecord& entry) {
	turn(false);
	title->setText(entry.des2);
	text->removeChildren();
	auto content = make<Node>();
	float height = stackLines(*content, readNotice(entry.content2), 480, {20, -5});
	Size area{520, std::max(text->size().height, height)};
	text->setInnerSize(area);
	content->setPosition(0, area.height);
	text->add(content);
	text->scrollToStart();
}

} // namespace mirevale::loginNotice
