#pragma once

#include "localserver/Player.h"

namespace localserver {

/// How far a trainer has raised the skills that all of its pets use: six of each element.
struct SkillState {
	static constexpr const char* name = "skills";
	/// Grades above 1, by ten times the element plus the skill's kind.
	std::map<int, int> grades;

	/// The row of Config::Skill at the grade that the trainer has reached.
	int skill(int element, int kind) const;

	/// Raises those of an invented player.
	void begin(Player& player);
	void fields(auto&& field) { field("grades", grades); }
};

} // namespace localserver
