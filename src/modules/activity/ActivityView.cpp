/*
 * Keeps the strip of tabs and the page below it in step with the controller's openList. Each
 * ACTIVITY_ALL can lead to update, which merges the new list into act_list, picks the chosen tab
 * and opens its page through ActivityPages. actId outlives a closing of the hub, while act_list
 * and page are cleared, so the next list counts as the first again.
 */
#include "modules/activity/ActivityView.h"

#include "common/HelpView.h"
#include "common/Marks.h"
#include "modules/activity/ActivityPages.h"
#include "modules/mainUI/newDay.h"

namespace mirevale::activity {

ActivityView::ActivityView()
    : ScreenView("activity/activityView.xml", {.tab = 1})
    , tabs(find<ScrollView>("tabs"), "activity/activityItem.xml") {
	onTap("helpBtn", [this] { HelpView::getInstance().initInfo(page->help); });
	listen(ACTIVITY_ALL, [this] {
		// Whoever doesn't follow the list still goes when the activity is over.
		const bool runs =
		    std::ranges::count(ActivityController::getInstance().model.openList, actId, &ActivityEntry::act_id) > 0;
		if (isShown() && (act_list.empty() || !page || page->followsList || !runs)) update();
	});
	listen(PAGE_ENDED, [this] { showPageState(); });
	listen(NEW_DAY, [this] {
		if (isShown()) ActivityController::getInstance().request30090();
	});
}

void ActivityView::onEnter() {
	ScreenView::onEnter();
	// The page opens at once, before the list is asked for; update sorts out the tabs when the
	// answer comes.
	if (actId != 0) {
		choose(actId);
		showTab(0.3);
		openPage();
	}
	showPageState();
	ActivityController::getInstance().request30090();
}

void ActivityView::onExit() {
	if (page) page->onExit();
	page = nullptr;
	act_list.clear();
	ScreenView::onExit();
}

void ActivityView::update() {
	const bool first = act_list.empty();
	// An activity without a tab yet gets the place after the last one, and the stable sort keeps
	// such newcomers in the server's order. With tabs 5, 9 and a new list 9, 7, 5 the places are
	// 1, 2, 0, which gives 5, 9, 7.
	auto placeOf = [this](const ActivityEntry& entry) {
		return std::ranges::find(act_list, entry.act_id, &ActivityEntry::act_id) - act_list.begin();
	};
	auto entries = ActivityController::getInstance().model.openList;
	std::ranges::stable_sort(entries, {}, placeOf);
	act_list = std::move(entries);

	tabs.show(act_list.size(), [this](Node& tab, size_t i) { fillTab(tab, act_list[i]); });
	if (act_list.empty()) return openPage();
	// If the chosen activity is gone, the first one that isn't a link takes over, since a link has
	// no page to show here.
	auto chosen = std::ranges::find(act_list, actId, &ActivityEntry::act_id);
	if (chosen == act_list.end())
		chosen = std::ranges::find_if(
		    act_list, [](const ActivityEntry& entry) { return !the<ActivityPages>().isLink(entry.act_id); });
	if (chosen == act_list.end()) return openPage();
	// This must be worked out before choose overwrites actId. The first list jumps to its tab
	// without a scroll.
	const bool moves = first || chosen->act_id != actId;
	choose(chosen->act_id);
	if (moves) showTab(first ? 0 : 0.3);
	openPage();
}

void ActivityView::fillTab(Node& tab, const ActivityEntry& entry) {
	const int type = entry.act_id;
	// Two activities share a picture.
	constexpr int dailyCharge = 18, chest = 13;
	tab.find<Picture>("img")->setPath(
	    fmt::format("activity/newres/act_item/act_item{}.png", type == dailyCharge ? chest : type));
	const auto name = activity_lang.list("act_name")[type];
	constexpr int returning = 36;
	tab.find<Label>("actName")->setText(type == returning ? "英雄回归" : std::string(name));
	// choose finds the tab to light by this tag.
	tab.setTag(type);
	// Beside the list, a feature itself may know that something waits.
	showMark(*tab.find("img"), fmt::format("activity_{0},activity_{0}_new", type), {.scale = 0.8f});
	// The type is captured by value because act_list, which entry belongs to, is replaced by each
	// update.
	UITools::initListTap(tab.find("area"), find("tabs"), [this, type] {
		if (type == actId) return;
		the<Marks>().putOut(fmt::format("activity_{}", type));
		// What has a screen of its own takes the hub's place.
		if (the<ActivityPages>().openLink(type)) return;
		choose(type);
		showTab(0.3);
		openPage();
	});
}

void ActivityView::choose(int type) {
	actId = type;
	for (size_t i = 0; i < tabs.count(); ++i)
		if (Node* tab = tabs.row(i)) tab->find("lightbox")->setVisible(tab->tag() == type);
}

void ActivityView::showTab(double seconds) {
	// The third of five tabs has place 2 and last 4, which scrolls to 50 percent. A single tab
	// would divide by zero, and an activity without a tab has a place beyond last; neither
	// scrolls.
	const auto place = std::ranges::find(act_list, actId, &ActivityEntry::act_id) - act_list.begin();
	const auto last = std::ssize(act_list) - 1;
	if (last > 0 && place <= last)
		find<ScrollView>("tabs")->scrollToPercent(100.0 * static_cast<double>(place) / static_cast<double>(last),
		                                          seconds);
}

void ActivityView::openPage() {
	auto* next = the<ActivityPages>().find(actId);
	if (page && page != next) page->onExit();
	// A page that is already shown only asks again; entering it anew would be needless. One that
	// has closed itself is entered again.
	const bool again = page == next && page && page->isShown();
	page = next;
	if (again)
		page->ask();
	else if (page)
		page->enterIn(*find("page"));
	showPageState();
}

void ActivityView::showPageState() {
	// The notice needs tabs without a shown page, so it stays hidden while no list has come.
	find("empty")->setVisible(!act_list.empty() && !(page && page->isShown()));
	find("helpBtn")->setVisible(page && page->isShown() && !page->help.empty());
}

} // namespace mirevale::activity
