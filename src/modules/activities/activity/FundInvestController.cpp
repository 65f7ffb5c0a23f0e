#include "modules/activities/activity/FundInvestController.h"

#include "core/Edition.h"
#include "modules/activities/activity/readGoods.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::activity {

void FundShare::read(engine::MessageReader& message) {
	auto [normal, high] = message.read<"cc">();
	bought = normal == 1;
	for (auto [fund, level] : message.list<"ch">())
		if (fund == normalFund) ready.insert(level);
}

void FundLevels::read(engine::MessageReader& message) {
	message.list([&] {
		auto [fund, level] = message.read<"ch">();
		auto goods = readGoods(message);
		if (fund == FundShare::normalFund) list.push_back({level, std::move(goods)});
	});
	std::ranges::stable_sort(list, {}, &FundLevel::level);
}

void FundGifts::read(engine::MessageReader& message) {
	buyers = message.read<"i">();
	message.list([&] {
		FundGift gift{.number = static_cast<int>(list.size()) + 1, .buyers = message.read<"i">()};
		gift.goods = readGoods(message);
		gift.state = prizeState(message.read<"c">(), 1, 2);
		list.push_back(std::move(gift));
	});
	std::ranges::stable_sort(list, {}, &FundGift::buyers);
}

FundInvestController::FundInvestController() {
	follows(share, [](const FundShare& now) { the<Marks>().light("activity.10.ready", !now.ready.empty()); });
	listen(HOME_OPENED, [this](bool first) {
		if (!first || the<Edition>().MIREVALE_EXAMINE) return;
		share.ask();
		gifts.ask();
		levels.ask();
	});
}

} // namespace mirevale::activity
