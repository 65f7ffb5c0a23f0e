#pragma once

#include "engine/net/MessageReader.h"

namespace mirevale {

/// One fighter as the battle begins.
struct FighterVo {
	enum Type { Role = 1, Monster, Pet, Guardian };

	int type = Role;
	/// Tells the fighter from all others throughout the battle.
	engine::Key key;
	/// What it looks like: a monster's row of Mon, a pet's item, a guardian's number.
	int mid = 0;
	int job = 0, sex = 0;
	std::string name;
	int turn = 1, turn_lv = 1;
	int hp_max = 0, hp = 0, mp_max = 0, mp = 0;
	int star = 0;
	/// 1 to 3 in the front row, 4 to 6 behind, 0 for the guardian of the side.
	int pos = 0;
	/// The element.
	int pet_type = 0;
	/// The level of the platform below it.
	int stage_lv = 0;
	/// 1 physical, 2 magic.
	int pet_att_type = 0;
	int evolve_lv = 0;

	void read(engine::MessageReader& in) {
		std::tie(type, key, mid, job, sex, name, turn, turn_lv, hp_max, hp, mp_max, mp, star, pos, pet_type, stage_lv,
		         pet_att_type, evolve_lv) = in.read<"ckiccschiiiicccccc">();
	}
};

} // namespace mirevale
