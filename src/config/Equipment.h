#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// Levels of equipment that share a value.
struct LevelBand {
	int min_lv = 0, max_lv = 0, value = 0;

	FIELDS(min_lv, max_lv, value);
};

/// The experience that god equipment needs to reach a god level, by the level of the piece.
struct GodEquipPropRow {
	std::vector<LevelBand> bands;

	/// The experience for a piece of this level; 0 above the last band.
	int experience(int itemLevel) const {
		for (const auto& band : bands)
			if (itemLevel >= band.min_lv && itemLevel <= band.max_lv) return band.value;
		return 0;
	}
	FIELDS(bands);
	static void expand(Rows<GodEquipPropRow>& rows, const nlohmann::json& rules);
};
/// One row a god level, from 1 to 15.
inline constexpr Table<"goods_gods", "GodEquipProp", GodEquipPropRow> GodEquipProp;

/// A property of god equipment in tenths of a percent.
struct GodProperty {
	std::string key;
	int value = 0;
};

/// A piece that the forge makes, with one god property (god_type 1) or two (god_type 2).
struct GodPiece {
	int type_id = 0, god_type = 0;
	std::vector<GodProperty> properties; ///< In the order in which they are shown.
};

/// What the forge offers at one tier of levels: 5, 20, 40 and so on to 400.
struct GodGoodsRow {
	int level = 0;
	std::vector<GodPiece> pieces;

	int key() const { return level; }
	FIELDS(level);
	static void expand(Rows<GodGoodsRow>& rows, const nlohmann::json& rules);
};
inline constexpr Table<"god_equip", "GodGoods", GodGoodsRow> GodGoods;

struct GodPrice {
	int smelting = 0, prestige = 0;

	FIELDS(smelting, prestige);
};

/// What the forge takes at one tier of levels.
struct GodGoodsCostRow {
	int level = 0;
	std::vector<GodPrice> prices; ///< By god type, the first for 1.

	int key() const { return level; }
	FIELDS(level, prices);
	static void expand(Rows<GodGoodsCostRow>& rows, const nlohmann::json& rules);
};
inline constexpr Table<"god_equip", "GodGoodsCost", GodGoodsCostRow> GodGoodsCost;

/// The coins that one wash costs, by the level of the piece.
struct GoodsWashNeedRow {
	int min_lv = 0, max_lv = 0, needCoin = 0;

	FIELDS(min_lv, max_lv, needCoin);
};
inline constexpr Table<"goods_wash", "GoodsWashNeed", GoodsWashNeedRow> GoodsWashNeed;

/// The percentage that sacred refinement adds to the main property at a refine level.
struct SacredRow {
	int lv = 0, addition = 0;

	int key() const { return lv; }
	FIELDS(lv, addition);
};
inline constexpr Table<"sacred", "Sacred", SacredRow> Sacred;
/// From which levels on equipment is washed and refined.
inline constexpr int washingLevel = 60, refiningLevel = 80;

} // namespace mirevale::Config
