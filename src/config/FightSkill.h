#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// The animations of a skill in battle. Effect numbers are joined to the family, as in "eff_att1_2".
struct FightSkillRow {
	int skill = 0; ///< The eff_skill of a skill's row.
	int id = 0;    ///< The family of pictures and sounds.
	int att = 0, att_max = 0;
	int def = 0, def_max = 0;     ///< def 0: nothing plays on who is hit.
	int shoot = 0, shoot_max = 0; ///< shoot 0: nothing flies.
	int aoe = 0;                  ///< 1: one animation covers the whole side.
	int boom = 0;

	int key() const { return skill; }
	FIELDS(skill, id, att, att_max, def, def_max, shoot, shoot_max, aoe, boom);
};

inline constexpr Table<"fight_skill", "Fight_skill", FightSkillRow> Fight_skill;

} // namespace mirevale::Config
