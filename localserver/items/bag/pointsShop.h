#pragma once

#include "localserver/items/bag/Stall.h"

namespace localserver {

/// The shop of a contest, in which points draw other offers and buy them, or an item that is won there does.
struct PointsShop {
	/// The message that asks for the offers; the next two buy one and draw others.
	int question;
	std::span<const Ware> wares;
	int refreshPrice;
	std::function<Stall&(Player&)> stall;
	std::function<int&(Player&)> points;
	/// The item that offers cost in place of points.
	int medal = 0;
};
void answerPointsShop(Game& game, const PointsShop& shop);

} // namespace localserver
