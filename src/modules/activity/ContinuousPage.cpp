/*
 * Shows three tiers of prizes for top-ups on consecutive days, one tier for each tab. The answer
 * 36600 fills all the tiers at once, and switching tabs only shows another of them without asking
 * the server.
 */
#include "modules/activity/ContinuousPage.h"

#include "common/CustomTabbar.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "modules/activity/readGoods.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::activity {

using bag::Prize;

ContinuousPage::ContinuousPage()
    : ActivityPage("activity/continuous.xml", {36600})
    , prizes(find<ScrollView>("prizes")) {
	find<CustomTabbar>("tabs")->setCallback([this](int) { show(); });
	answers(36600, [this] {
		auto [begin, end] = message().read<"ii">();
		// The tiers are built aside and replaced together once the whole message is read.
		std::array<std::vector<Prize>, 3> all;
		for (auto& tier : all) {
			std::vector<std::pair<int, Prize>> byDay;
			message().list([&] {
				// Initialisers in braces run from left to right, so the goods are read right after
				// these four fields, as the message has them.
				auto [key, state, day, golds] = message().read<"ccci">();
				byDay.push_back({day,
				                 {.title = formatText("连续%s天充值%s钻石以上", day, golds),
				                  .goods = readGoods(message()),
				                  .state = bag::prizeState(state, 1, 2),
				                  .take = [this, id = key] { send<"c">(36601, id); },
				                  .earn = [] { the<Features>().open("recharge"); }}});
			});
			// The order of the state counts first and the day second.
			std::ranges::stable_sort(
			    byDay, {}, [](const auto& entry) { return std::pair(bag::orderOf(entry.second), entry.first); });
			for (auto& [day, prize] : byDay) tier.push_back(std::move(prize));
		}
		tiers = std::move(all);
		for (size_t i = 0; i < tiers.size(); ++i)
			setMark(*find<CustomTabbar>("tabs")->tab_list()[i], bag::anyReady(tiers[i]), {.scale = 0.8f});
		setText("amount", "活动时间");
		setText("time", dates(begin, end));
		show();
	});
	does(36601, "acvContinuousResult");
}

void ContinuousPage::onEnter() {
	find<CustomTabbar>("tabs")->changeIndex(1);
	ActivityPage::onEnter();
}

// Tabs count from 1 and tiers from 0, so tab 3 shows tiers[2].
void ContinuousPage::show() { prizes.show(tiers[static_cast<size_t>(find<CustomTabbar>("tabs")->tabtype() - 1)]); }

} // namespace mirevale::activity
