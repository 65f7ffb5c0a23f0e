#include "modules/activities/activity/ActivityView.h"

#include "core/CoreEvents.h"
#include "modules/activities/activity/ActivityPages.h"
#include "ui/HelpView.h"
#include "ui/Marks.h"
#include "ui/SecondTap.h"

namespace mirevale::activity {

ActivityView::ActivityView()
    : ScreenView("activity/activityView.xml", {.tab = 1})
    , tabs(find<ScrollView>("tabs"), "activity/activityItem.xml") {
	onTap("helpBtn", [this] { the<HelpView>().initInfo(page->help); });
	listen(PAGE_ENDED, [this] {
		hasEnded = true;
		showPageState();
	});
	listen(ASK_ANEW, [this] { hasEnded = false; });
	keep(the<ActivityController>().list.watch([this] { return isShown(); },
	                                          [this](const ActivityList& now) { update(now); }));
}

void ActivityView::onEnter() {
	ScreenView::onEnter();
	// Who opens it once more looks anew.
	if (page) page->onExit();
	page = nullptr;
	act_list.clear();
	auto& list = the<ActivityController>().list;
	if (actId != 0) {
		if (list) showTabs(*list);
		showTab();
		openPage();
	}
	showPageState();
	list.ask();
}

void ActivityView::onExit() {
	if (page) page->onExit();
	page = nullptr;
	ScreenView::onExit();
}

// With each opening the strip waits for a new list, also where an older one is known.
bool ActivityView::isAwaiting() const { return act_list.empty() && the<ActivityController>().list.isAwaited(); }

void ActivityView::update(const ActivityList& now) {
	const bool first = act_list.empty();
	const int before = std::ranges::count(act_list, actId, &ActivityEntry::act_id) > 0 ? actId : 0;
	const auto* former = page;
	showTabs(now);
	if (std::ranges::count(act_list, actId, &ActivityEntry::act_id) == 0) {
		auto next = std::ranges::find_if(
		    now.tabs, [](const ActivityEntry& entry) { return !the<ActivityPages>().isLink(entry.act_id); });
		if (next != now.tabs.end()) choose(next->act_id);
	}
	if (first || actId != before) showTab(first ? 0 : 0.3);
	openPage();
	// This page has come by itself: whoever goes on tapping still means the one before.
	if (former && page != former) SecondTap::hasChanged(*find("page"));
	if (now.tabs.empty() && !page) find("nothing")->setVisible(true);
}

void ActivityView::showTabs(const ActivityList& now) {
	for (const auto& entry : now.tabs)
		if (std::ranges::count(order, entry.act_id) == 0) order.push_back(entry.act_id);
	act_list = now.tabs;
	std::ranges::stable_sort(act_list, {},
	                         [this](const ActivityEntry& entry) { return std::ranges::find(order, entry.act_id); });
	tabs.show(act_list.size(), [this](Node& tab, size_t i) { fillTab(tab, act_list[i]); });
	choose(actId);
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
	tab.setTag(type);
	showMark(*tab.find("img"), fmt::format("activity.{}", type), {.scale = 0.8f});
	UITools::initListTap(tab.find("area"), find("tabs"), [this, type] {
		if (type == actId) return;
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
	const auto place = std::ranges::find(act_list, actId, &ActivityEntry::act_id) - act_list.begin();
	const auto last = std::ssize(act_list) - 1;
	if (last > 0 && place <= last)
		find<ScrollView>("tabs")->scrollToPercent(100.0 * static_cast<double>(place) / static_cast<double>(last),
		                                          seconds);
}

void ActivityView::openPage() {
	auto* next = the<ActivityPages>().find(actId);
	if (page != next) hasEnded = false;
	if (page && page != next) page->onExit();
	page = next;
	if (page && !page->isShown() && !hasEnded) page->enterIn(*find("page"));
	showPageState();
}

void ActivityView::showPageState() {
	find("nothing")->setVisible(!act_list.empty() && !(page && page->isShown()));
	find("helpBtn")->setVisible(page && page->isShown() && !page->help.empty());
}

} // namespace mirevale::activity
