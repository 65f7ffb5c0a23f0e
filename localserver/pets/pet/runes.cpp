/*
 * Recognises rune stones and reads their value and growth from the goods table, where the next
 * level of a stone is the next type number.
 */
#include "localserver/pets/pet/runes.h"

#include "player/GoodsUtils.h"

namespace localserver {

namespace GoodsUtils = mirevale::GoodsUtils;

bool isRune(int type) {
	constexpr int jewel = 3, firstKind = 32, lastKind = 41;
	const auto* row = Config::Goods.find(type);
	return row && row->type == jewel && row->subtype >= firstKind && row->subtype <= lastKind;
}

std::pair<int, int> runeValue(int type) {
	int number = 0;
	for (const auto& kind : GoodsUtils::baseProperties)
		if (++number; Config::Goods[type].*kind.value > 0) return {number, Config::Goods[type].*kind.value};
	return {0, 0};
}

int runeNeed(int type) { return Config::Goods[type].lv >= highestRune ? 0 : 2 * Config::Goods[type].effect; }

// Spends experience level by level. If the first two levels need 100 and 200, 250 raises the stone
// once and leaves 150.
GrownRune growRune(int type, int64_t exp) {
	while (runeNeed(type) > 0 && exp >= runeNeed(type)) exp -= runeNeed(type++);
	// The last level needs no more.
	return {type, runeNeed(type) == 0 ? 0 : static_cast<int>(exp)};
}

} // namespace localserver
