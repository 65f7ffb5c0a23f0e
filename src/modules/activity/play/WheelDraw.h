#pragma once

#include "modules/bag/PrizeShow.h"
#include "modules/bag/PrizeWheel.h"

namespace mirevale::activity {

/// A prize with the number by which the server names its sector.
struct SectorPrize {
	int index = 0;
	bag::BaseGoods goods;
};

/// A wheel whose prizes the server draws. When it has turned to the last of them, it shows and tells all that was won.
class WheelDraw {
public:
	explicit WheelDraw(Ref<bag::PrizeWheel> newWheel);

	void show(std::vector<SectorPrize> newPrizes);
	/// The server has drawn these sectors, or none: the pointer turns to the last of them.
	void drawn(const std::vector<int>& sectors);
	/// Breaks the show off; what was won is told at once.
	void stop();

	const Ref<bag::PrizeWheel> wheel;

private:
	std::vector<SectorPrize> prizes;
	/// What the wheel turns for.
	std::vector<bag::BaseGoods> won;
	/// Lies over the page of the wheel.
	const Ref<bag::PrizeShow> prizeShow = make<bag::PrizeShow>();
};

} // namespace mirevale::activity
