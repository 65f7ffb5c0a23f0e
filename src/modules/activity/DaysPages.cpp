/*
 * Holds three pages that turn lists of gifts from the server into rows of prizes. Each reads its
 * message strictly in order, builds the prizes with the messages that take them, sorts them by
 * state and shows them in a PrizeList. After a prize is taken, the base class asks again and the
 * lists are built anew. SevenDaysPage has two such lists, each with its own question.
 */
#include "modules/activity/DaysPages.h"

#include "common/CustomTabbar.h"
#include "common/Features.h"
#include "common/countDown.h"
#include "config/Gift.h"
#include "modules/activity/GuardianExchange.h"
#include "utils/utils.h"

namespace mirevale::activity {

using bag::Prize;

namespace {

std::vector<bag::BaseGoods> readGoods(MessageReader& in) {
	std::vector<bag::BaseGoods> goods;
	for (auto [type, count] : in.list<"ii">()) goods.emplace_back(type, count);
	return goods;
}

/// Ready ones come first, taken ones last.
int rankOf(const Prize& prize) {
	// The state's number is the index, so this table depends on the order of Prize::State: 0 ranks
	// second, 1 first and 2 last.
	constexpr int ranks[] = {2, 1, 3};
	return ranks[prize.state];
}

std::string dates(int begin, int end) {
	return fmt::format("{}~{}", timeConversion(begin, "yyyy-mm-dd"), timeConversion(end, "yyyy-mm-dd"));
}

} // namespace

ContinuousPage::ContinuousPage()
    : ActivityPage("activity/continuous.xml", {36600})
    , prizes(find<ScrollView>("prizes")) {
	find<CustomTabbar>("tabs")->setCallback([this](int) { show(); });
	onTap("chargeBtn", [] { the<Features>().open("recharge"); });
	answers(36600, [this] {
		auto [begin, end] = message().read<"ii">();
		std::array<std::vector<Prize>, 3> all;
		for (auto& tier : all) {
			// The day is kept beside its prize only for the sorting below.
			std::vector<std::pair<int, Prize>> byDay;
			message().list([&] {
				// These fields come before the goods in the message, and the initialisers below
				// run in their written order, which keeps the reading in step.
				auto [key, state, day, golds] = message().read<"ccci">();
				byDay.push_back({day,
				                 {.title = formatText("连续%s天充值%s钻石以上", day, golds),
				                  .goods = readGoods(message()),
				                  .state = bag::prizeState(state, 1, 2),
				                  .take = [this, id = key] { send<"c">(36601, id); },
				                  .earn = [] { the<Features>().open("recharge"); }}});
			});
			// Sorted by rank, then by day: a taken prize of day 1, an unreached one of day 2 and a
			// ready one of day 3 have the keys (3, 1), (2, 2) and (1, 3), so day 3 comes first and
			// day 1 last.
			std::ranges::stable_sort(byDay, {},
			                         [](const auto& entry) { return std::pair(rankOf(entry.second), entry.first); });
			for (auto& [day, prize] : byDay) tier.push_back(std::move(prize));
		}
		tiers = std::move(all);
		setText("amount", "活动时间");
		setText("time", dates(begin, end));
		show();
	});
	does(36601, "acvContinuousResult");
}

void ContinuousPage::onEnter() {
	// Every entry starts at the first tab, whichever was open before.
	find<CustomTabbar>("tabs")->changeIndex(1);
	ActivityPage::onEnter();
}

// Tabs count from 1 and tiers from 0.
void ContinuousPage::show() { prizes.show(tiers[static_cast<size_t>(find<CustomTabbar>("tabs")->tabtype() - 1)]); }

YuChongPage::YuChongPage()
    : ActivityPage("activity/yuChong.xml", {30505})
    , prizes(find<ScrollView>("prizes")) {
	onTap("chargeBtn", [] { the<Features>().open("recharge"); });
	answers(30505, [this] { show(); });
	does(30506);
}

void YuChongPage::show() {
	// The two times stand before the list and must be read first. renewed runs down in "amount"
	// and left in "time".
	auto [renewed, left] = message().read<"ii">();
	std::vector<Prize> all;
	for (auto [id, golds, gift1, gift2, days, state] : message().list<"iiiicc">()) {
		Prize prize{.title = formatText("单次充值%s钻石，%s天都可领取奖励！", golds, days),
		            .state = bag::prizeState(state, 1, 2),
		            .take = [this, key = id] { send<"i">(30506, key); }};
		// Each gift shows its first thing, whoever it is for.
		for (int gift : {gift1, gift2})
			if (const auto* row = Config::Gift.find(gift); row && !row->goods.empty())
				prize.goods.emplace_back(row->goods.front().type_id, row->goods.front().num);
		all.push_back(std::move(prize));
	}
	std::ranges::stable_sort(all, {}, rankOf);
	prizes.show(all);
	auto format = [](double seconds) { return formatDownTime2(seconds, true); };
	countDown(*find<Label>("amount"), renewed,
	          {.format = format, .before = "今日领取剩余：", .ended = "今日领取剩余：0"});
	showTime(left);
}

SevenDaysPage::SevenDaysPage()
    : ActivityPage("activity/sevenDays.xml", {36500, 36502})
    , logins(find<ScrollView>("logins"))
    , tasks(find<ScrollView>("tasks")) {
	find<CustomTabbar>("tabs")->setCallback([this](int tab) { choose(tab); });
	onTap("btnGuardian", [] { open<GuardianExchange>(); });
	// Both answers are handled whichever tab is open, so switching tabs needs no new question.
	answers(36500, [this] { readLogins(); });
	answers(36502, [this] { readTasks(); });
	does(36501, "");
	does(36503, "");
	// Hides the panel of the tasks until its tab is chosen.
	choose(Logins);
}

void SevenDaysPage::choose(int tab) {
	find("logins")->setVisible(tab == Logins);
	find("tasks")->setVisible(tab == Tasks);
	find("time")->setVisible(tab == Tasks);
	find("dates")->setVisible(tab == Logins);
}

void SevenDaysPage::readLogins() {
	auto [begin, end] = message().read<"ii">();
	// The message has no day, so it follows from the place in the list: the first entry is day 1.
	int day = 0;
	auto all = message().list([&] {
		auto [id, state] = message().read<"hc">();
		return Prize{.title = formatText(activity_lang.list("acvSeven")[2], ++day),
		             .goods = readGoods(message()),
		             .state = bag::prizeState(state, 1, 2),
		             .take = [this, key = id] { send<"h">(36501, key); }};
	});
	std::ranges::stable_sort(all, {}, rankOf);
	logins.show(all);
	setText("dates", dates(begin, end));
}

void SevenDaysPage::readTasks() {
	const int seconds = message().read<"i">();
	constexpr int expired = 0, running = 1, done = 2;
	int state = expired;
	std::vector<Prize> all;
	message().list([&] {
		auto [id, prize, taskState, text, step, steps] = message().read<"hccshh">();
		// The goods are read even for a task that is skipped below; otherwise the next entry would
		// start in the middle of this one.
		auto goods = readGoods(message());
		state = taskState;
		// Expired tasks, and those with a state unknown here, get no row.
		if (state != running && state != done) return;
		all.push_back({.title = fmt::format("{}{}次{}", text, steps, state == done ? " (已完成)" : " (进行中)"),
		               .goods = std::move(goods),
		               .state = bag::prizeState(prize, 1, 2),
		               .take = [this, key = id] { send<"h">(36503, key); },
		               .note = formatText(activity_lang.list("acvSeven")[3], step, steps)});
	});
	// Of equal ones the later task comes first.
	std::ranges::reverse(all);
	// The stable sort keeps the reversed order within a rank. Tasks A, B, C with A and B ready and
	// C taken are reversed to C, B, A and end as B, A, C.
	std::ranges::stable_sort(all, {}, rankOf);
	tasks.show(all);
	showTime(seconds);
}

} // namespace mirevale::activity
