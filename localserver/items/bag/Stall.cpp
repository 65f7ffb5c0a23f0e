#include "localserver/items/bag/Stall.h"

namespace localserver {

void Stall::restock(Game& game, std::span<const Ware> wares, int count) {
	day = game.today();
	offers.clear();
	std::vector<Ware> left(wares.begin(), wares.end());
	for (int slot = 1; slot <= count && !left.empty(); ++slot)
		offers.push_back({.slot = slot, .ware = game.chance.draw(left)});
}

std::optional<Ware> Stall::find(int slot) const {
	auto found = std::ranges::find(offers, slot, &Offer::slot);
	return found == offers.end() ? std::nullopt : std::optional(found->ware);
}

} // namespace localserver
