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
	void fields(auto&& field) {
		field("skill", skill);
		field("id", id);
		field("att", att);
		field("att_max", att_max);
		field("def", def);
		field("def_max", def_max);
		field("shoot", shoot);
		field("shoot_max", shoot_max);
		field("aoe", aoe);
		field("boom", boom);
	}
};

inline constexpr Table<"fight_skill", "Fight_skill", FightSkillRow> Fight_skill;

} // namespace mirevale::Config
