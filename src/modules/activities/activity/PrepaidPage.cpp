#include "modules/activities/activity/PrepaidPage.h"

#include "config/Gift.h"

namespace mirevale::activity {

PrepaidPage::PrepaidPage()
    : ActivityPage("activity/yuChong.xml")
    , prizes(find<ScrollView>("prizes")) {
	shows(rebates, [this](const Rebates& now) { show(now); });
}

void PrepaidPage::show(const Rebates& now) {
	std::vector<Prize> all;
	for (const Rebate& each : now.list) {
		Prize prize{.title = formatText("单次充值%s钻石，%s天都可领取奖励！", each.golds, each.days),
		            .state = prizeState(each.state, 1, 2),
		            .take = [this, id = each.id] { rebates.order({.message = MessageWriter(30506).write<"i">(id)}); }};
		// Each gift shows its first thing, whoever it is for.
		for (int gift : each.gifts)
			if (const auto* row = Config::Gift.find(gift); row && !row->goods.empty())
				prize.goods.emplace_back(row->goods.front().type_id, row->goods.front().num);
		all.push_back(std::move(prize));
	}
	std::ranges::stable_sort(all, {}, orderOf);
	prizes.show(all);
	showTime(now.left, "0", "剩余时间：", "amount");
	showTime(now.claims, "0", "领取倒计时：");
}

} // namespace mirevale::activity
