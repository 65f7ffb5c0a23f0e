/*
 * Carries what the hub's pages share: asking the server, handling its answers and showing the time
 * left. A subclass passes its question ids to the constructor and registers handlers with answers
 * or does. onEnter then sends the questions and keeps the page transparent until one of their
 * answers is handled or the patience runs out. A success in does asks everything again, so the
 * page is redrawn from what the server says.
 */
#include "modules/activity/ActivityPage.h"

#include "common/countDown.h"
#include "common/tell.h"
#include "modules/activity/ActivityController.h"
#include "modules/recharge/RechargeEvents.h"

namespace mirevale::activity {

ActivityPage::ActivityPage(std::string_view layout, std::vector<int> newQuestions)
    : BaseView(layout)
    , questions(std::move(newQuestions)) {
	// It is told after each payment, which many pages count.
	listen(recharge::VIP_STATE, [this] {
		if (isShown()) ask();
	});
}

ActivityPage::~ActivityPage() {
	// The handlers hold this page, so they must go with it. GameNet is looked up because it may be
	// gone already.
	if (auto* net = Singletons::current().find<GameNet>()) net->forgetHandlers(this);
	root->remove();
}

void ActivityPage::enterIn(Node& holder) {
	if (root->parent() != &holder) holder.add(root);
	root->setAnchor({0.5f, 0.5f});
	root->setPosition(holder.size().width / 2, holder.size().height / 2);
	onEnter();
}

void ActivityPage::onEnter() {
	BaseView::onEnter();
	if (awaited) {
		// What the layout shows in its place isn't true. A lost answer doesn't keep the page away for long.
		constexpr double patience = 2;
		root->setOpacity(0);
		root->after(patience, [this] { root->setOpacity(255); });
	}
	ask();
}

void ActivityPage::onExit() {
	// Not every layout has a label "time".
	if (root->has("time")) stopCountDown(*find("time"));
	BaseView::onExit();
}

void ActivityPage::ask() {
	for (int question : questions) the<GameNet>().SendToGame(MessageWriter(question), true);
}

void ActivityPage::answers(int messageId, std::function<void()> handle) {
	// With the questions {36500, 36502}, an answer 36501 leaves awaited alone, and whichever of
	// the two comes first reveals the page.
	const bool tells = std::ranges::count(questions, messageId) > 0;
	awaited = awaited || tells;
	the<GameNet>().RegisterMsgOperate(messageId, this, [this, tells, handle = std::move(handle)] {
		if (!isShown()) return;
		handle();
		if (tells && std::exchange(awaited, false)) root->setOpacity(255);
	});
}

void ActivityPage::does(int messageId, std::string_view results, std::function<void()> done, const TextTable& texts) {
	// results and texts are held as a view and a reference, so what they refer to must outlive the
	// handler.
	answers(messageId, [this, results, done = std::move(done), &texts] {
		constexpr int success = 1;
		const int code = message().read<"c">();
		if (code == success) {
			if (done) done();
			ask();
			ActivityController::getInstance().request30090();
		} else if (!results.empty()) {
			if (auto text = texts.list(results)[code]; !text.empty()) tell(text);
		}
	});
}

void ActivityPage::showTime(int seconds, std::string ended, const std::string& before) {
	auto label = find<Label>("time");
	auto format = [](double left) { return formatDownTime2(left, true); };
	if (seconds < 0) {
		stopCountDown(*label);
		return label->setText(before + format(-1));
	}
	// An empty ended stays empty instead of becoming before alone.
	if (!ended.empty()) ended = before + ended;
	countDown(*label, seconds, {.format = format, .before = before, .ended = std::move(ended)});
}

void ActivityPage::end() {
	onExit();
	fire(PAGE_ENDED);
}

} // namespace mirevale::activity
