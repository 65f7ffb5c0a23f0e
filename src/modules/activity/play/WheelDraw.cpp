#include "modules/activity/play/WheelDraw.h"

#include "modules/activity/play/won.h"

#include <algorithm>

namespace mirevale::activity {

void WheelDraw::show(std::vector<SectorPrize> newPrizes) {
	prizes = std::move(newPrizes);
	std::vector<bag::BaseGoods> goods;
	for (const auto& prize : prizes) goods.push_back(prize.goods);
	wheel->show(goods);
}

void WheelDraw::drawn(const std::vector<int>& sectors) {
	stop();
	size_t place = 0;
	for (int sector : sectors) {
		auto prize = std::ranges::find(prizes, sector, &SectorPrize::index);
		if (prize == prizes.end()) continue;
		won.push_back(prize->goods);
		place = static_cast<size_t>(prize - prizes.begin());
	}
	if (won.empty()) return;
	wheel->spinTo(place, [this] { tellWon(std::exchange(won, {})); });
}

void WheelDraw::stop() {
	wheel->stop();
	tellUnseen(won);
}

} // namespace mirevale::activity
