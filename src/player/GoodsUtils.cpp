#include "player/GoodsUtils.h"

#include "language/formatText.h"
#include "player/bag_lang.h"
#include "ui/ColorUtils.h"

#include <cmath>
#include <tuple>

namespace mirevale::GoodsUtils {

namespace {
using Key = std::pair<std::string_view, std::string_view>;

constexpr Key propertyKeys[] = {
    {"att", "攻击"},
    {"att_xixue", "攻击吸血"},
    {"hit", "命中"},
    {"nodef_ratio", "无视防御"},
    {"def_m", "魔法抗性"},
    {"eqdrop_ratio", "装备掉落概率"},
    {"mp_lim", "魔法值"},
    {"mp", "魔法值"},
    {"coindrop_ratio", "怪物金币掉落"},
    {"crit", "暴击"},
    {"crit_hurt_add", "暴击攻击加成"},
    {"def_p", "物理抗性"},
    {"round_hp", "每回合生命恢复"},
    {"def", "防御"},
    {"crit_hurt_del", "暴击攻击减免"},
    {"hp_lim", "生命值"},
    {"hp", "生命值"},
    {"pdef_lv", "物抗穿透等级"},
    {"ten", "坚韧"},
    {"mdef_lv", "魔抗穿透等级"},
    {"dodge", "闪避"},
    {"mon_exp_ratio", "击败怪物经验获得"},
    {"forza", "力量"},
    {"wit", "灵力"},
    {"agile", "敏捷"},
    {"thew", "体质"},
    {"speed", "速度"},
};
/// Where the main attribute has a shorter name.
constexpr Key shortNames[] = {{"def_m", "法抗"}, {"def_p", "物抗"}, {"ten", "韧性"}};

std::string_view nameOf(std::string_view key, auto& names) {
	for (const auto& [each, name] : names)
		if (each == key) return name;
	return "";
}
} // namespace

std::optional<int> isInscription(int typeId) {
	int element = typeId / 10'000 % 10, level = typeId / 1000 % 10, kind = typeId % 1000 - 100;
	auto between = [](int value, int least, int most) { return value >= least && value <= most; };
	if (typeId / 100'000 == 5 && between(element, 1, 5) && between(level, 1, 5) && between(kind, 1, 6)) return level;
	return std::nullopt;
}

int keyOf(int typeId) {
	constexpr std::pair<int, int> IS_CHEST[] = {{10201, 10102}, {10202, 10103}, {10203, 10104}};
	for (auto [chest, key] : IS_CHEST)
		if (chest == typeId) return key;
	return 0;
}

std::string pictureOf(int typeId) {
	const auto& row = Config::Goods[typeId];
	auto is = [&](int type, int subtype) { return row.type == type && row.subtype == subtype; };
	const char* folder = is(2, 7)                                   ? "icon/skill/"
	                     : is(8, 60) || is(6, 43) || row.type == 10 ? "icon/goods/pet/"
	                                                                : "icon/goods/";
	return folder + std::to_string(row.icon_id) + ".png";
}

MessageRow gained(int typeId, int64_t count) {
	const auto& row = Config::Goods[typeId];
	return {.text = formatText(bag_lang["getContent"], row.goods_name, count),
	        .color = ColorUtils::qualityColor(row.color),
	        .picture = pictureOf(typeId)};
}

std::string richName(int typeId) {
	const auto& row = Config::Goods[typeId];
	return ColorUtils::formatRichText(row.color + 1, row.type == EQUIP ? fmt::format("Lv.{} {}", row.lv, row.goods_name)
	                                                                   : row.goods_name);
}

std::string_view GoodsPropArrKey(std::string_view key) { return nameOf(key, propertyKeys); }

int GoodsPropArrKeyNum(std::string_view key) {
	constexpr std::string_view keys[] = {"att",   "att_xixue",      "hit",  "nodef_ratio",   "def_m", "eqdrop_ratio",
	                                     "mp",    "coindrop_ratio", "crit", "crit_hurt_add", "def_p", "round_hp",
	                                     "def",   "crit_hurt_del",  "hp",   "pdef_lv",       "ten",   "mdef_lv",
	                                     "dodge", "mon_exp_ratio"};
	constexpr int first = 20;
	auto found = std::ranges::find(keys, key);
	return found == std::end(keys) ? 0 : first + static_cast<int>(found - std::begin(keys));
}

std::string getBaseGoodsMainPropStr(int typeId) {
	const auto* row = Config::Goods.find(typeId);
	if (!row) return "";
	for (const auto& [key, member] : Config::goodsAttributes) {
		if (row->*member <= 0) continue;
		auto name = nameOf(key, shortNames);
		return fmt::format("{} +{}", name.empty() ? GoodsPropArrKey(key) : name, row->*member);
	}
	return "";
}

int getFightNumByPro(const std::map<int, std::vector<GoodsVo::Property>>& properties) {
	auto wash = properties.find(GoodsVo::Wash);
	if (wash == properties.end()) return 0;
	double power = 0;
	for (const auto& line : wash->second)
		if (line.id >= 1 && static_cast<size_t>(line.id) <= baseProperties.size())
			power += line.value * baseProperties[static_cast<size_t>(line.id) - 1].power;
	return static_cast<int>(std::floor(power));
}

void sortByFightNum(std::vector<GoodsVo>& items) {
	std::ranges::stable_sort(items, std::greater(), &GoodsVo::fight_num);
}

void sortEquip(std::vector<GoodsVo>& items) {
	std::ranges::stable_sort(items, std::less(), [](const GoodsVo& item) {
		return std::tuple(-item.god_equip, -item.color, item.subtype, -item.level);
	});
}

} // namespace mirevale::GoodsUtils
