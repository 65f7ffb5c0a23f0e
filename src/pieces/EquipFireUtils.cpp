/*
 * Picks, orders and describes equipment for the furnace and the forge. The getters return copies,
 * so sorting or changing a result leaves the player's items as they are. sortFireEquip works in
 * place on such a list.
 */
#include "pieces/EquipFireUtils.h"

#include "player/BagController.h"
#include "player/GoodsUtils.h"
#include "player/workOn.h"

namespace mirevale::EquipFireUtils {

bool holdsRune(const GoodsVo& piece) { return workOn(piece).hasStones; }

std::vector<GoodsVo> getBagEquip(bool god, const Key& leaveOut) {
	std::vector<GoodsVo> result;
	for (const auto& item : owned().bag()) {
		// The last comparison serves both uses: god chooses the pieces with god_equip above 0,
		// otherwise those without.
		if (item.isEquip() && !item.fashion && item.key != leaveOut && !holdsRune(item) && (item.god_equip > 0) == god)
			result.push_back(item);
	}
	return result;
}

std::vector<GoodsVo> getGodPassEquip(const GoodsVo& piece) {
	std::vector<GoodsVo> result;
	for (auto location : {LOCATION_BAG, LOCATION_FIGURE, LOCATION_SPRITE})
		for (const auto& item : owned().at(location))
			if (item.isEquip() && !item.fashion && item.god_equip < 1 && item.key != piece.key &&
			    item.subtype == piece.subtype)
				result.push_back(item);
	return result;
}

void sortFireEquip(std::vector<GoodsVo>& items, bool god) {
	// Starting with god as the flag skips the passes for plain equipment, which is sorted by
	// colour alone.
	bool swapped = god;
	if (!god) std::ranges::stable_sort(items, {}, &GoodsVo::color);
	for (size_t pass = 1; pass < items.size() && swapped; ++pass) {
		swapped = false;
		for (size_t i = 0; i + 1 < items.size(); ++i) {
			// Level 60 before level 40 is swapped if both have colour 3, but stays if the 60 has
			// colour 4 and the 40 has 3.
			if (items[i].level <= items[i + 1].level || items[i].color > items[i + 1].color) continue;
			std::swap(items[i], items[i + 1]);
			swapped = true;
		}
	}
	// Being stable, this keeps the order made above within both halves.
	std::ranges::stable_partition(items, [](const GoodsVo& piece) { return !workOn(piece).isRaised(); });
}

int sortBuildGodEquipLv(int level) {
	constexpr int band = 20, highest = 400;
	// The division drops the remainder: 45 gives 40 + 20 = 60, and so does 40 itself. Level 19
	// gives 20, and from 380 up it stays at 400.
	return std::clamp(level / band * band + band, band, highest);
}

std::vector<Config::GodPiece> getConfigGodEquipListByLv(int tier, int godType) {
	std::vector<Config::GodPiece> result;
	for (const auto& piece : Config::GodGoods[tier].pieces)
		if (piece.god_type == godType) result.push_back(piece);
	return result;
}

std::string formatGodEquipPro(const Config::GodProperty& property) {
	// The value counts tenths of a percent: 75 is written as 7.5%.
	return fmt::format("{} +{}%", GoodsUtils::GoodsPropArrKey(property.key), property.value / 10.0);
}

} // namespace mirevale::EquipFireUtils
