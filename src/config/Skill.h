#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// One of the thirty skills with the values of its first grade; the rules of the table Skill make the five grades.
struct SkillLineRow {
	int id = 0;
	std::string name;
	std::string desc; ///< May hold {power}, {count}, {chance}, {buff} and {rounds}, which each grade fills.
	int target = 2;
	std::vector<int> target_num; ///< For each grade; the last one also counts for the grades above.
	int eff_skill = 0;
	int power = 0;
	int buff = 0; ///< Higher grades take the following buffs as long as these are of the same type.
	int chance = 100;
	int rounds = 2;

	int key() const { return id; }
	FIELDS(id, name, desc, target, target_num, eff_skill, power, buff, chance, rounds);
};

inline constexpr Table<"skill", "SkillLine", SkillLineRow> SkillLine;

/// A skill at one grade. Its id has the digits element, grade, 1 and the kind as 01 to 06.
struct SkillRow {
	int id = 0;
	int baseid = 0; ///< The same skill at grade 1.
	std::string name = "神秘技能";
	std::string desc;
	int icon = 0;
	int lv = 1;         ///< The role's level from which it can be learned.
	int mp = 0;         ///< Mana that one use costs.
	int consume = 0;    ///< Chips for which its inscription is exchanged.
	int target = 2;     ///< 0 itself, 1 its own side, 2 an enemy, 4 the back row, 5 a column, 6 random enemies.
	int target_num = 0; ///< How many, for the own side and for random enemies.
	int eff_skill = 0;  ///< Its animation, a row of Fight_skill.
	int power = 0;      ///< Damage in per cent of the attack.
	int buff = 0;       ///< What it does besides, a row of Buff, or 0.
	int chance = 0;     ///< The chance of that in per cent.
	int rounds = 0;     ///< How long that lasts.
	int judge_hit = 0, resolve_cost_coin = 0;

	int key() const { return id; }
	int element() const { return id / 10000; }
	int grade() const { return id / 1000 % 10; }
	int kind() const { return id % 100; }
	/// Chips that are left of its inscription when that is disposed of.
	int chips() const { return consume / 2; }
	FIELDS(id, baseid, name, desc, icon, lv, mp, consume, target, target_num, eff_skill, power, buff, chance, rounds,
	       judge_hit, resolve_cost_coin);
	static void expand(Rows<SkillRow>& rows, const nlohmann::json& rules);
};

inline constexpr Table<"skill", "Skill", SkillRow> Skill;

} // namespace mirevale::Config
