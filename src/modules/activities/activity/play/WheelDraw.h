#pragma once

#include "pieces/PrizeShow.h"
#include "pieces/PrizeWheel.h"
#include "ui/Orders.h"

namespace mirevale::activity {

/// A prize with the number by which the server names its sector.
struct SectorPrize {
	int index = 0;
	BaseGoods goods;
};

/// A wheel whose prizes the server draws. When it has turned to the last of them, it shows and tells all that was won.
class WheelDraw {
public:
	explicit WheelDraw(Ref<PrizeWheel> newWheel);

	void show(std::vector<SectorPrize> newPrizes);
	/// Reads the answer to a spin: its result code, the player's diamonds, and the drawn sectors, each of this format.
	/// The pointer turns to the last of them, if the player looks on.
	template <MessageFormat sector>
	void drawn(MessageReader& answer, const Orders& orders, bool here) {
		auto [code, golds] = answer.read<"ci">();
		const auto sectors = answer.list<sector>();
		told(code, golds, {sectors.begin(), sectors.end()}, orders, here);
	}
	/// Breaks the show off; what was won is told at once.
	void stop();

	const Ref<PrizeWheel> wheel;

private:
	void told(int code, int golds, const std::vector<int>& sectors, const Orders& orders, bool here);

	std::vector<SectorPrize> prizes;
	/// What the wheel turns for.
	std::vector<BaseGoods> won;
	/// Lies over the page of the wheel.
	const Ref<PrizeShow> prizeShow = make<PrizeShow>();
};

} // namespace mirevale::activity
