/*
 * Builds the texts and sums that describe a piece's god properties, its gathered experience, and a
 * price against the coins owned.
 */
#include "modules/equip/godTexts.h"

#include "common/showCost.h"
#include "config/Equipment.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/role/ownCoins.h"

namespace mirevale::equip {

std::string godProperties(const bag::GoodsVo& piece) {
	std::string text;
	if (auto found = piece.prop_array.find(bag::GoodsVo::God); found != piece.prop_array.end())
		for (const auto& line : found->second)
			text +=
			    fmt::format("{}{} +{}%", text.empty() ? "" : "\n", bag::GoodsUtils::GoodsPropArr[line.id], line.value);
	return text;
}

int64_t godExperience(const bag::GoodsVo& piece) {
	int64_t all = piece.god_exp;
	// The levels already reached are added to god_exp: 50 at god_lv 2, with levels that take 100
	// and 200, gives 350.
	for (int level = 1; level <= piece.god_lv; ++level) all += Config::GodEquipProp[level].experience(piece.level);
	return all;
}

void showPrice(Label& label, int64_t price) {
	const int64_t coins = role::ownCoins();
	showCost(label, fmt::format("{}(拥有：{})", price, coins), coins >= price);
}

} // namespace mirevale::equip
