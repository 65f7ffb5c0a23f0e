#include "modules/items/equip/godTexts.h"

#include "config/Equipment.h"
#include "player/GoodsUtils.h"
#include "player/ownCoins.h"
#include "ui/showCost.h"

namespace mirevale::equip {

std::string godProperties(const GoodsVo& piece) {
	std::string text;
	if (auto found = piece.prop_array.find(GoodsVo::God); found != piece.prop_array.end())
		for (const auto& line : found->second)
			text += fmt::format("{}{} +{}%", text.empty() ? "" : "\n", GoodsUtils::GoodsPropArr[line.id], line.value);
	return text;
}

int64_t godExperience(const GoodsVo& piece) {
	int64_t all = piece.god_exp;
	for (int level = 1; level <= piece.god_lv; ++level) all += Config::GodEquipProp[level].experience(piece.level);
	return all;
}

int64_t godExperienceLeft(const GoodsVo& piece) {
	int64_t left = -int64_t{piece.god_exp};
	for (int level = piece.god_lv + 1; level <= highestGodLevel; ++level)
		left += Config::GodEquipProp[level].experience(piece.level);
	return piece.god_lv < highestGodLevel ? left : 0;
}

void showPrice(Label& label, int64_t price) {
	const int64_t coins = ownCoins();
	showCost(label, fmt::format("{}(拥有：{})", price, coins), coins >= price);
}

} // namespace mirevale::equip
