#include "player/PetVo.h"

#include "config/Goods.h"

namespace mirevale {

void PetVo::read(engine::MessageReader& message) {
	std::tie(key, pet_typeId, pet_type, pet_name, pet_lv, pet_exp, pet_maxExp, pet_star, pet_shape, pet_evolve_lv,
	         pet_awaken_lv, pet_pos, troop_pos, isLock, stage_lv, fight_num) = message.read<"kicshIIcccccccci">();
	// Platforms have more levels than a signed byte.
	stage_lv &= 0xFF;
	const auto& row = Config::Goods[pet_typeId];
	icon_id = row.icon_id;
	pet_desc = row.desc;

	auto attributes = [&] {
		std::map<int, int> map;
		for (auto [attribute, value] : message.list<"ci">()) map[attribute] = value;
		return map;
	};
	prop_array = attributes();
	base_gift = message.list<"i">();
	special_gift = message.list<"i">();
	other_gift = message.list<"i">();
	for (auto [attribute, tenths] : message.list<"ci">()) god_prop[attribute] = tenths / 10.0;
	att_type = message.read<"c">();
	magic_prop = attributes();
	jewel_prop = attributes();
	for (auto [id, active] : message.list<"ic">()) god_gift.push_back({id, active != 0});
	stone_prop = attributes();
	trainer_prop = attributes();
	trainerGift_prop = message.list<"i">();

	for (auto [attribute, total] : prop_array) {
		int64_t rest = total;
		for (const auto* part : {&magic_prop, &jewel_prop, &stone_prop, &trainer_prop})
			if (auto found = part->find(attribute); found != part->end()) rest -= found->second;
		base_prop[attribute] = static_cast<int>(rest);
	}
}

} // namespace mirevale
