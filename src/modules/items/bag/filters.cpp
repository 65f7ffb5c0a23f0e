#include "modules/items/bag/filters.h"

#include "player/bag_lang.h"

namespace mirevale::bag {

bool passes(const GoodsVo& item, int filter) {
	constexpr int lastSlot = 6, god = 12;
	if (!item.isEquip()) return false;
	if (filter == everyEquip) return true;
	if (filter == god) return item.god_equip > 0;
	int value = bag_lang.list("equipSelectType").number(filter);
	return filter <= lastSlot ? item.subtype == value : item.god_equip == 0 && item.color == value;
}

} // namespace mirevale::bag
