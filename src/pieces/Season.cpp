#include "pieces/Season.h"

#include "config/Gift.h"
#include "pieces/ActivityUtils.h"

namespace mirevale {

void TitlePrizes::read(engine::MessageReader& message) {
	// The own place and the time come with the ranking.
	message.read<"ii">();
	for (auto [from, to, won] : message.list<"hhi">()) {
		auto same = std::ranges::find_if(list, [&](const auto& each) { return each.from == from && each.to == to; });
		PlacePrize& prize = same != list.end() ? *same : list.emplace_back(PlacePrize{.from = from, .to = to});
		if (Config::Gift.find(won))
			prize.goods = ActivityUtils::getGoodsInfo(won);
		else
			prize.title = won;
	}
}

} // namespace mirevale
