/*
 * Fills two tabs with gifts, one for logins and one for tasks. Message 36500 brings the logins and
 * 36502 the tasks; the reader of either turns the rows into prizes, sorts and shows them, and sets
 * the mark of its tab by whether one is ready. Taking a prize sends its id back, with 36501 for a
 * login and 36503 for a task.
 */
#include "modules/activity/SevenDaysPage.h"

#include "common/CustomTabbar.h"
#include "common/Marks.h"
#include "modules/activity/GuardianExchange.h"
#include "modules/activity/readGoods.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::activity {

using bag::Prize;

SevenDaysPage::SevenDaysPage()
    : ActivityPage("activity/sevenDays.xml", {36500, 36502})
    , logins(find<ScrollView>("logins"))
    , tasks(find<ScrollView>("tasks")) {
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { choose(tab); });
	onTap("btnGuardian", [] { open<GuardianExchange>(); });
	answers(36500, [this] { readLogins(); });
	answers(36502, [this] { readTasks(); });
	does(36501, "");
	does(36503, "");
	choose(Logins);
}

void SevenDaysPage::choose(int tab) {
	find("logins")->setVisible(tab == Logins);
	find("tasks")->setVisible(tab == Tasks);
	// The time comes with the tasks, so it is hidden along with them.
	find("time")->setVisible(tab == Tasks);
}

void SevenDaysPage::readLogins() {
	auto [begin, end] = message().read<"ii">();
	int day = 0;
	// Days are counted in the order of the message, before the sort moves the rows: the third row
	// stays day 3 wherever it ends up. The claim goes by the id instead.
	auto all = message().list([&] {
		auto [id, state] = message().read<"hc">();
		return Prize{.title = formatText(activity_lang.list("acvSeven")[2], ++day),
		             .goods = readGoods(message()),
		             .state = bag::prizeState(state, 1, 2),
		             .take = [this, key = id] { send<"h">(36501, key); }};
	});
	std::ranges::stable_sort(all, {}, bag::orderOf);
	logins.show(all);
	// Tabs are numbered from 1, but their list from 0.
	setMark(*find<CustomTabbar>("tabs")->tab_list()[Logins - 1], bag::anyReady(all), {.scale = 0.8f});
	setText("dates", dates(begin, end));
}

void SevenDaysPage::readTasks() {
	const int seconds = message().read<"i">();
	constexpr int expired = 0, running = 1, done = 2;
	int state = expired;
	std::vector<Prize> all;
	// The goods are read before a task can be skipped; otherwise the next row would begin in the
	// middle of this one.
	message().list([&] {
		auto [id, prize, taskState, text, step, steps] = message().read<"hccshh">();
		auto goods = readGoods(message());
		state = taskState;
		if (state != running && state != done) return;
		all.push_back({.title = fmt::format("{}{}次{}", text, steps, state == done ? " (已完成)" : " (进行中)"),
		               .goods = std::move(goods),
		               .state = bag::prizeState(prize, 1, 2),
		               .take = [this, key = id] { send<"h">(36503, key); },
		               .note = formatText(activity_lang.list("acvSeven")[3], step, steps)});
	});
	// Of equal ones the later task comes first.
	std::ranges::reverse(all);
	std::ranges::stable_sort(all, {}, bag::orderOf);
	tasks.show(all);
	setMark(*find<CustomTabbar>("tabs")->tab_list()[Tasks - 1], bag::anyReady(all), {.scale = 0.8f});
	showTime(seconds);
}

} // namespace mirevale::activity
