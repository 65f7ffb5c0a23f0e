/*
 * Lists top-ups that pay out over several days, as message 30505 tells them. Each row becomes a
 * prize whose button sends the row's id with 30506, and two separate times run beside the list.
 */
#include "modules/activity/YuChongPage.h"

#include "common/countDown.h"
#include "config/Gift.h"
#include "modules/bag/PrizeList.h"
#include "utils/utils.h"

namespace mirevale::activity {

using bag::Prize;

YuChongPage::YuChongPage()
    : ActivityPage("activity/yuChong.xml", {30505})
    , prizes(find<ScrollView>("prizes")) {
	answers(30505, [this] { show(); });
	does(30506);
}

void YuChongPage::show() {
	auto [renewed, left] = message().read<"ii">();
	std::vector<Prize> all;
	// A gift that is missing from the config or has no goods adds nothing, yet its row is still
	// listed and can be claimed by its id.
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
	std::ranges::stable_sort(all, {}, bag::orderOf);
	prizes.show(all);
	auto format = [](double seconds) { return formatDownTime2(seconds, true); };
	// This time is the first number of the message; the second goes to showTime.
	countDown(*find<Label>("amount"), renewed,
	          {.format = format, .before = "今日领取剩余：", .ended = "今日领取剩余：0"});
	showTime(left);
}

} // namespace mirevale::activity
