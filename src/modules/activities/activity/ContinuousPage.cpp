#include "modules/activities/activity/ContinuousPage.h"

#include "modules/activities/activity/readGoods.h"
#include "ui/CustomTabbar.h"
#include "ui/Features.h"
#include "ui/Marks.h"

namespace mirevale::activity {

void ContinuousPage::Gift::read(engine::MessageReader& message) {
	std::tie(key, state, day, golds) = message.read<"ccci">();
	goods = readGoods(message);
}

void ContinuousPage::Gifts::read(engine::MessageReader& message) {
	std::tie(begin, end) = message.read<"ii">();
	for (auto& tier : tiers) {
		tier = message.list<Gift>();
		std::ranges::stable_sort(tier, {}, &Gift::day);
	}
}

ContinuousPage::ContinuousPage()
    : ActivityPage("activity/continuous.xml")
    , prizes(find<ScrollView>("prizes")) {
	find<CustomTabbar>("tabs")->setCallback([this](int) {
		prizes.forget();
		show();
	});
	setText("amount", "活动时间");
	shows(gifts, [this](const Gifts& now) {
		for (size_t i = 0; i < now.tiers.size(); ++i)
			setMark(*find<CustomTabbar>("tabs")->tab_list()[i], std::ranges::count(now.tiers[i], 1, &Gift::state) > 0,
			        {.scale = 0.8f});
		setText("time", dates(now.begin, now.end));
		show();
	});
}

void ContinuousPage::onEnter() {
	find<CustomTabbar>("tabs")->changeIndex(1);
	ActivityPage::onEnter();
}

void ContinuousPage::show() {
	const Gifts now = gifts.orEmpty();
	std::vector<Prize> all;
	for (const Gift& each : now.tiers[static_cast<size_t>(find<CustomTabbar>("tabs")->tabtype() - 1)])
		all.push_back(
		    {.title = formatText("连续%s天充值%s钻石以上", each.day, each.golds),
		     .goods = each.goods,
		     .state = prizeState(each.state, 1, 2),
		     .take = [this, key = each.key] { gifts.order({.message = MessageWriter(36601).write<"c">(key)}); },
		     .earn = [] { the<Features>().open("recharge"); }});
	std::ranges::stable_sort(all, {}, orderOf);
	prizes.show(all);
}

} // namespace mirevale::activity
