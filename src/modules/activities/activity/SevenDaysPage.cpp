#include "modules/activities/activity/SevenDaysPage.h"

#include "modules/activities/activity/readGoods.h"
#include "ui/CustomTabbar.h"
#include "ui/Marks.h"

namespace mirevale::activity {

void SevenDaysPage::Login::read(engine::MessageReader& message) {
	std::tie(id, state) = message.read<"hc">();
	goods = readGoods(message);
}

void SevenDaysPage::LoginGifts::read(engine::MessageReader& message) {
	std::tie(begin, end) = message.read<"ii">();
	list = message.list<Login>();
}

void SevenDaysPage::Task::read(engine::MessageReader& message) {
	std::tie(id, prize, state, text, step, steps) = message.read<"hccshh">();
	goods = readGoods(message);
}

void SevenDaysPage::TaskGifts::read(engine::MessageReader& message) {
	seconds = message.read<"i">();
	list = message.list<Task>();
}

SevenDaysPage::SevenDaysPage()
    : ActivityPage("activity/sevenDays.xml")
    , loginList(find<ScrollView>("logins"))
    , taskList(find<ScrollView>("tasks")) {
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { choose(tab); });
	shows(logins, [this](const LoginGifts& now) { showLogins(now); });
	shows(tasks, [this](const TaskGifts& now) { showTasks(now); });
	choose(Logins);
}

void SevenDaysPage::choose(int tab) {
	find("loginPane")->setVisible(tab == Logins);
	find("taskPane")->setVisible(tab == Tasks);
	find("time")->setVisible(tab == Tasks);
}

void SevenDaysPage::showLogins(const LoginGifts& now) {
	std::vector<Prize> all;
	for (const Login& each : now.list)
		all.push_back({.title = formatText(activity_lang.list("acvSeven")[2], all.size() + 1),
		               .goods = each.goods,
		               .state = prizeState(each.state, 1, 2),
		               .take = [this, id = each.id] {
			               logins.order({.message = MessageWriter(36501).write<"h">(id), .refused = refuseClaim});
		               }});
	showPrizes(Logins, std::move(all));
	setText("dates", dates(now.begin, now.end));
}

void SevenDaysPage::showTasks(const TaskGifts& now) {
	std::vector<Prize> all;
	for (const Task& each : now.list) {
		if (each.state != Task::Running && each.state != Task::Done) continue;
		all.push_back({.title = fmt::format("{}{}次{}", each.text, each.steps,
		                                    each.state == Task::Done ? " (已完成)" : " (进行中)"),
		               .goods = each.goods,
		               .state = prizeState(each.prize, 1, 2),
		               .take =
		                   [this, id = each.id] {
			                   tasks.order({.message = MessageWriter(36503).write<"h">(id), .refused = refuseClaim});
		                   },
		               .note = formatText(activity_lang.list("acvSeven")[3], each.step, each.steps)});
	}
	// Of equal ones the later task comes first.
	std::ranges::reverse(all);
	showPrizes(Tasks, std::move(all));
	showTime(now.seconds);
}

void SevenDaysPage::showPrizes(Tab tab, std::vector<Prize> all) {
	std::ranges::stable_sort(all, {}, orderOf);
	(tab == Logins ? loginList : taskList).show(all);
	setMark(*find<CustomTabbar>("tabs")->tab_list()[tab - 1], anyReady(all), {.scale = 0.8f});
}

} // namespace mirevale::activity
