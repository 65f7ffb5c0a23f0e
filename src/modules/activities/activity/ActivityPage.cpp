#include "modules/activities/activity/ActivityPage.h"

#include "core/CoreEvents.h"
#include "modules/activities/activity/ActivityController.h"
#include "ui/countDown.h"
#include "ui/tell.h"

namespace mirevale::activity {

ActivityPage::ActivityPage(std::string_view layout)
    : BaseView(layout) {
	listen(ORDER_ANSWERED, [this](int) {
		if (!isShown()) return;
		ask();
		// The marks of the tabs, or a whole tab, may have to go.
		the<ActivityController>().list.ask();
	});
}

ActivityPage::~ActivityPage() { root->remove(); }

void ActivityPage::enterIn(Node& holder) {
	if (root->parent() != &holder) holder.add(root);
	root->setAnchor({0.5f, 0.5f});
	root->setPosition(holder.size().width / 2, holder.size().height / 2);
	onEnter();
}

void ActivityPage::onEnter() {
	BaseView::onEnter();
	if (!isRevealed && !shown.empty()) {
		// What the layout shows in its place isn't true. A lost answer doesn't keep the page away for long.
		constexpr double patience = 2;
		root->setOpacity(0);
		root->after(patience, [this] { root->setOpacity(255); });
	}
	ask();
}

void ActivityPage::onExit() {
	if (root->has("time")) stopCountDown(*find("time"));
	BaseView::onExit();
}

void ActivityPage::ask() {
	for (const auto& each : shown)
		if (each.isOpen()) each.known->ask();
}

void ActivityPage::reveal() {
	auto isReady = [](const Shown& each) { return !each.isOpen() || each.known->isCurrent(); };
	if (isRevealed || !isShown() || !std::ranges::all_of(shown, isReady)) return;
	isRevealed = true;
	root->setOpacity(255);
}

void ActivityPage::showTime(int seconds, std::string ended, const std::string& before, std::string_view name) {
	auto label = find<Label>(name);
	auto format = [](double left) { return formatDownTime2(left, true); };
	if (seconds < 0) {
		stopCountDown(*label);
		return label->setText(before + format(-1));
	}
	if (!ended.empty()) ended = before + ended;
	countDown(*label, seconds, {.format = format, .before = before, .ended = std::move(ended)});
}

void ActivityPage::refuseClaim(int) { refuse("现在还不能领取"); }

void ActivityPage::end() {
	onExit();
	isRevealed = false;
	fire(PAGE_ENDED);
}

} // namespace mirevale::activity
