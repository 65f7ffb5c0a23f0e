#pragma once

#include "player/GoodsVo.h"
#include "ui/Message.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// What items are. The row of a type is Config::Goods[typeId], which has a placeholder for unknown types, or
/// Config::Goods.find(typeId), which has nothing for them; copy it to change it. What the player owns is asked of
/// BagUtils.h.
namespace mirevale::GoodsUtils {

/// Kinds of items: the type of a row, and with it some subtypes.
enum Type {
	EQUIP = 1,
	MATERIAL = 2,
	JEWEL = 3, ///< Rune stones.
	MEDICINE = 4,
	GIFT = 5,
	PET = 6,
	PET_NEED = 8, ///< What pets grow with.
};
enum Subtype {
	BOOK = 41,      ///< Of PET: skill books.
	CHIP = 43,      ///< Of PET: pieces of a pet.
	PET_STONE = 62, ///< Of PET_NEED: crystals that give pets experience.
};

inline bool isEquip(int typeId) {
	const auto* row = Config::Goods.find(typeId);
	return row && row->type == EQUIP;
}
/// The level, 1 to 5, of an inscription; nothing for any other item.
std::optional<int> isInscription(int typeId);

/// The type of the key that opens a chest; 0 for what is none.
int keyOf(int typeId);
/// The path of its picture, 100 wide.
std::string pictureOf(int typeId);
/// A line of a toast that tells what the player was given.
MessageRow gained(int typeId, int64_t count);
/// The name in the colour of its quality, as markup; equipment has its level in front.
std::string richName(int typeId);

// ---- Properties ----

/// The base attributes. Property lines count them from 1 in this order.
struct BaseProperty {
	int Config::GoodsAttributes::*value;
	/// What one of it adds to the fight power.
	double power;
};
inline constexpr std::array<BaseProperty, 15> baseProperties = {{
    {&Config::GoodsAttributes::forza, 0},
    {&Config::GoodsAttributes::wit, 0},
    {&Config::GoodsAttributes::agile, 0},
    {&Config::GoodsAttributes::thew, 0},
    {&Config::GoodsAttributes::hp_lim, 0.5},
    {&Config::GoodsAttributes::mp_lim, 0},
    {&Config::GoodsAttributes::att, 4.2},
    {&Config::GoodsAttributes::def, 1.8},
    {&Config::GoodsAttributes::hit, 1.5},
    {&Config::GoodsAttributes::dodge, 0.75},
    {&Config::GoodsAttributes::crit, 1.5},
    {&Config::GoodsAttributes::ten, 0.75},
    {&Config::GoodsAttributes::def_p, 0.75},
    {&Config::GoodsAttributes::def_m, 0.75},
    {&Config::GoodsAttributes::speed, 1.75},
}};

/// Names by a number that comes from the server: one that has none is empty.
template <size_t Count>
struct Names {
	std::array<std::string_view, Count> names;
	constexpr std::string_view operator[](int number) const {
		return number >= 0 && static_cast<size_t>(number) < Count ? names[static_cast<size_t>(number)] : "";
	}
};

/// The properties by their number in property lines; 20 to 39 are those of god equipment.
inline constexpr Names<40> GoodsPropArr = {{"",         "力量",
                                            "灵力",     "敏捷",
                                            "体质",     "生命值",
                                            "魔法值",   "攻击",
                                            "防御",     "命中",
                                            "闪躲",     "暴击",
                                            "坚韧",     "物抗",
                                            "法抗",     "速度",
                                            "",         "",
                                            "",         "",
                                            "攻击",     "攻击吸血",
                                            "命中",     "无视防御",
                                            "魔法抗性", "装备掉落概率",
                                            "魔法值",   "怪物金币掉落",
                                            "暴击",     "暴击攻击加成",
                                            "物理抗性", "每回合生命恢复",
                                            "防御",     "暴击攻击减免",
                                            "生命值",   "物抗穿透等级",
                                            "坚韧",     "魔抗穿透等级",
                                            "闪避",     "击败怪物经验获得"}};
/// The first 15 where there is little room.
inline constexpr Names<16> GoodsPropMenuArr = {{"", "力量", "灵力", "敏捷", "体质", "生命", "魔法", "攻击", "防御",
                                                "命中", "闪躲", "暴击", "坚韧", "物抗", "法抗", "速度"}};
/// The properties by the names that the tables use, such as "att" or "att_xixue".
std::string_view GoodsPropArrKey(std::string_view key);
/// The number, 20 to 39, that a property of god equipment has in property lines; 0 for any other.
int GoodsPropArrKeyNum(std::string_view key);
/// The headings of the groups of property lines.
inline constexpr Names<9> GoodsPropTypeName = {
    {"", "主属性", "副属性", "洗炼属性", "神器属性", "神器激活属性", "宝石属性", "符石属性", "圣器属性"}};
/// What a type's main attribute is worth, as "攻击 +12"; empty when it has none.
std::string getBaseGoodsMainPropStr(int typeId);

/// The fight power of an item's wash lines.
int getFightNumByPro(const std::map<int, std::vector<GoodsVo::Property>>& properties);

// ---- Order ----

/// Sorts equipment by its fight power, highest first.
void sortByFightNum(std::vector<GoodsVo>& items);
/// Sorts items as the bag shows them: god equipment first, then by quality, kind and level.
void sortEquip(std::vector<GoodsVo>& items);

} // namespace mirevale::GoodsUtils
