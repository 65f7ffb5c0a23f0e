#include "player/GoodsVo.h"

namespace mirevale {

void GoodsVo::read(engine::MessageReader& message) {
	std::tie(key, type_id, icon_id, location, petId, num, is_overdue, upgrade_level, color, fight_num, god_equip,
	         god_lv, god_exp, god_type) = message.read<"kiiciiicciccic">();
	if (const auto* known = Config::Goods.find(type_id)) {
		name = known->goods_name;
		icon_id = known->icon_id;
		level = known->lv;
		type = known->type;
		subtype = known->subtype;
		effect = known->effect;
		fashion = known->fashion == 1;
	}
	for (auto [group, property, value, third, fourth] : message.list<"ccicc">()) {
		// The server counts all lines of a costume as secondary ones.
		if (group == Secondary && fashion) group = Main;
		bool tenths = group == God || group == GodActivation;
		prop_array[group].push_back({property, tenths ? value / 10.0 : value, third, fourth});
	}
	for (auto [pos, state, stone, kind, value] : message.list<"ccici">())
		rune_array.push_back({pos, state, stone, kind, value});
	refine_lv = message.read<"c">();
}

} // namespace mirevale
