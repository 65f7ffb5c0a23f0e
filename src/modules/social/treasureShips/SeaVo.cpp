#include "modules/social/treasureShips/SeaVo.h"

#include "modules/social/treasureShips/EscortGoodsController.h"

namespace mirevale::treasureShips {

void SeaVo::read(engine::MessageReader& message) {
	int state, trust;
	std::tie(escortTimes, grabTimes, state, lefttime) = message.read<"ccch">();
	std::tie(costs[0], costs[1], costs[2]) = message.read<"hhh">();
	cargoes.clear();
	for (auto [goods, amount] : message.list<"hi">()) cargoes.push_back({goods, amount});
	trust = message.read<"c">();
	std::tie(cardPrices[0], cardPrices[1], cardPrices[2], cardPrices[3]) = message.read<"hhhh">();
	std::tie(sunshine, doubled, protection) = message.read<"iii">();
	sails = state == 1;
	trusted = trust == 1;
}

SeaVo::Cargo SeaVo::cargo(int kind, int grade) const {
	const auto place = static_cast<size_t>((kind - 1) * grades + grade - 1);
	return place < cargoes.size() ? cargoes[place] : Cargo{};
}

std::string shipPicture(int kind, int grade) {
	return fmt::format("escort/res/{}{}.png", kind == GoldShip ? "gold" : "energy", std::clamp(grade, 1, grades));
}

std::string ShipVo::picture() const { return shipPicture(isGold() ? GoldShip : EnergyShip, goodslevel); }

std::string ShipVo::cargo() const {
	return std::string(treasureShips_lang.list("content")[goodsID]) + std::to_string(achieve);
}

} // namespace mirevale::treasureShips
