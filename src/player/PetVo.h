#pragma once

#include "engine/net/MessageReader.h"

#include <map>
#include <string>
#include <vector>

namespace mirevale {

/// One pet: who it is, how far it has grown, where it stands, and what it is worth.
struct PetVo {
	void read(engine::MessageReader& message);

	/// The awakened ones among its stars.
	int awakenStars() const { return pet_awaken_lv / 10; }
	/// An attribute by its number (PetPropArr), 0 when it has none.
	int prop(int attribute) const {
		auto found = prop_array.find(attribute);
		return found == prop_array.end() ? 0 : found->second;
	}
	/// The name as most screens show it, with the evolution level.
	std::string title() const { return pet_evolve_lv > 0 ? pet_name + "+" + std::to_string(pet_evolve_lv) : pet_name; }

	engine::Key key;
	/// Its row in Config::Elves and in Config::Goods.
	int pet_typeId = 0;
	/// The element: 1 electric, 2 fire, 3 water, 4 earth, 5 poison.
	int pet_type = 0;
	std::string pet_name;
	int pet_lv = 0;
	uint32_t pet_exp = 0;
	/// What its level needs.
	uint32_t pet_maxExp = 0;
	int pet_star = 0;
	/// Its form within its family of three: 1 and 4 the first, 2 and 5 the second, 3 and 6 the third.
	int pet_shape = 0;
	int pet_evolve_lv = 0, pet_awaken_lv = 0;
	/// Where it fights, 1 to 3 in front and 4 to 6 behind; 0 when it doesn't.
	int pet_pos = 0;
	/// Its place among the reinforcements, or 0.
	int troop_pos = 0;
	int isLock = 0;
	/// The level of the battle platform below it.
	int stage_lv = 0;
	int fight_num = 0;

	/// Attributes by their numbers. What comes from the contract, the badges, the rune stones and the trainer is told
	/// by itself too; base_prop is the rest.
	std::map<int, int> prop_array, base_prop, magic_prop, jewel_prop, stone_prop, trainer_prop;
	/// What god equipment adds, in per cent.
	std::map<int, double> god_prop;

	/// Rows of Config::Talent.
	std::vector<int> base_gift, special_gift, other_gift, trainerGift_prop;
	struct GodGift {
		int id = 0;
		bool active = false;
	};
	std::vector<GodGift> god_gift;
	/// 1 physical, 2 magic.
	int att_type = 0;

	// From the item table.
	int icon_id = 0;
	std::string pet_desc;
};

} // namespace mirevale
