#include "modules/activities/activity/play/WheelDraw.h"

#include "pieces/won.h"
#include "player/ownCoins.h"

#include <algorithm>

namespace mirevale::activity {

WheelDraw::WheelDraw(Ref<PrizeWheel> newWheel)
    : wheel(std::move(newWheel)) {
	auto& page = *wheel->parent();
	prizeShow->setPosition(page.size().width / 2, wheel->position().y);
	page.add(prizeShow, 1);
}

void WheelDraw::show(std::vector<SectorPrize> newPrizes) {
	prizes = std::move(newPrizes);
	std::vector<BaseGoods> goods;
	for (const auto& prize : prizes) goods.push_back(prize.goods);
	wheel->show(goods);
}

void WheelDraw::told(int code, int golds, const std::vector<int>& sectors, const Orders& orders, bool here) {
	if (code == success)
		setOwnDiamonds(golds);
	else
		orders.refuse(code);
	stop();
	size_t place = 0;
	for (int sector : sectors) {
		auto prize = std::ranges::find(prizes, sector, &SectorPrize::index);
		if (prize == prizes.end()) continue;
		won.push_back(prize->goods);
		place = static_cast<size_t>(prize - prizes.begin());
	}
	if (won.empty()) return;
	if (!here) return tellUnseen(won);
	wheel->spinTo(place, [this] {
		if (won.size() > 1 && !wheel->isSkipping()) prizeShow->show(won);
		tellWon(std::exchange(won, {}));
	});
}

void WheelDraw::stop() {
	wheel->stop();
	prizeShow->end();
	tellUnseen(won);
}

} // namespace mirevale::activity
