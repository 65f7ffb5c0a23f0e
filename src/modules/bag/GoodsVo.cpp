#include "modules/bag/GoodsVo.h"

#include "config/Goods.h"

namespace mirevale::bag {

void GoodsVo::read(engine::MessageReader& message) {
	std::tie(id, server_id, plat_id, type_id, icon_id, location, petId, num, is_overdue, upgrade_level, color,
	         fight_num, god_equip, god_lv, god_exp, god_type) = message.read<"ihhiiciiicciccic">();
	const auto* row = Config::Goods.find(type_id);
	if (row) {
		name = row->goods_name;
		icon_id = row->icon_id;
		level = row->lv;
		type = row->type;
		subtype = row->subtype;
	}
	for (auto [group, property, value, third, fourth] : message.list<"ccicc">()) {
		// The server counts all lines of a costume as secondary ones.
		if (group == Secondary && row && row->fashion == 1) group = Main;
		bool tenths = group == God || group == GodActivation;
		prop_array[group].push_back({property, tenths ? value / 10.0 : value, third, fourth});
	}
	for (auto [pos, state, stone, kind, value] : message.list<"ccici">())
		rune_array.push_back({pos, state, stone, kind, value});
	refine_lv = message.read<"c">();
}

} // namespace mirevale::bag
