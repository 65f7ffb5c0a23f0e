#pragma once

#include "config/Table.h"

#include <array>

namespace mirevale::Config {

/// The attributes that an item gives to who wears it.
struct GoodsAttributes {
	int att = 0, def = 0, hit = 0, ten = 0, def_p = 0, def_m = 0, speed = 0, hp_lim = 0, crit = 0, dodge = 0;
	int forza = 0, wit = 0, agile = 0, thew = 0, mp_lim = 0, hp = 0, mp = 0;
};

/// All attributes by name, to walk over them: row.*member.
inline constexpr std::array<std::pair<const char*, int GoodsAttributes::*>, 17> goodsAttributes = {{
    {"att", &GoodsAttributes::att},
    {"def", &GoodsAttributes::def},
    {"hit", &GoodsAttributes::hit},
    {"ten", &GoodsAttributes::ten},
    {"def_p", &GoodsAttributes::def_p},
    {"def_m", &GoodsAttributes::def_m},
    {"speed", &GoodsAttributes::speed},
    {"hp_lim", &GoodsAttributes::hp_lim},
    {"crit", &GoodsAttributes::crit},
    {"dodge", &GoodsAttributes::dodge},
    {"forza", &GoodsAttributes::forza},
    {"wit", &GoodsAttributes::wit},
    {"agile", &GoodsAttributes::agile},
    {"thew", &GoodsAttributes::thew},
    {"mp_lim", &GoodsAttributes::mp_lim},
    {"hp", &GoodsAttributes::hp},
    {"mp", &GoodsAttributes::mp},
}};

/// An item type: money, materials, equipment, gifts, rune stones, inscriptions, and pets and guardians as items.
/// Copy a row to change it.
struct GoodsRow : GoodsAttributes {
	int goods_type = 0; ///< Its id.
	std::string goods_name = "神秘物品";
	std::string desc = "谁也说不清这是什么，先收好吧。"; ///< "[n]" is a line break.
	int icon_id = 0;                                     ///< Its picture; its own id when the file names none.
	int type = 2; ///< 0 money, 1 equipment, 2 material, 3 rune stone, 5 gift, 6 pet item, 8 pet growth, 10 creature.
	int subtype = 0;
	int color = 0;                     ///< Quality 0 to 5.
	int lv = 0;                        ///< Level of equipment and rune stones.
	int career = 0;                    ///< The job that may use it, 0 for any; for an inscription its element.
	int fashion = 0;                   ///< 1: worn by the role, not by a pet.
	int useType = 0;                   ///< The button of the use dialog: 0 close, 1 use, 2 compose, 3 upgrade.
	int effect = 0;                    ///< What one of it is worth where it is spent, such as experience.
	int fabao_exp = 0;                 ///< Experience for the magic treasure; 0 when the treasure doesn't take it.
	int max_overlap = 1;               ///< How many lie on one place of the bag.
	int price = 10000, price_type = 0; ///< Until the server names a price; type 1 coins, else diamonds.
	int sell_price = 0;                ///< Coins for selling one.
	int can_sell = 1, sex = 0;

	int key() const { return goods_type; }
	bool isSound() const {
		return goods_type > 0 && !goods_name.empty() && color >= 0 && color <= 5 && max_overlap > 0;
	}
	void fields(auto&& field) {
		field("goods_type", goods_type);
		field("goods_name", goods_name);
		field("color", color);
		field("desc", desc);
		field("icon_id", icon_id);
		field("type", type);
		field("subtype", subtype);
		field("lv", lv);
		field("career", career);
		field("fashion", fashion);
		field("useType", useType);
		field("effect", effect);
		field("fabao_exp", fabao_exp);
		field("max_overlap", max_overlap);
		field("price", price);
		field("price_type", price_type);
		field("sell_price", sell_price);
		field("can_sell", can_sell);
		field("sex", sex);
		for (const auto& [name, member] : goodsAttributes) field(name, this->*member);
	}
	static void expand(Rows<GoodsRow>& rows, const nlohmann::json& rules);
};

inline constexpr Table<"goods", "Goods", GoodsRow> Goods;

/// Merges the extension of the item table again, which an update may have brought meanwhile (the launcher lets only
/// checked ones count): its rows replace those of the same id. Call it when the game is entered.
void mergeGoodsExtension();

} // namespace mirevale::Config
