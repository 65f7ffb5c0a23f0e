#pragma once

#include "localserver/Player.h"

namespace localserver {

/// How far a trainer has raised the skills that all of its pets use: six of each element. And what it has for their
/// inscriptions.
struct SkillState {
	static constexpr const char* name = "skills";
	/// Grades above 1, by ten times the element plus the skill's kind.
	std::map<int, int> grades;
	/// Chips of inscriptions.
	int chips = 0;
	/// The day of the latest free draw, and how many there were that day.
	int drawDay = 0, freeDraws = 0;

	/// The row of Config::Skill at the grade that the trainer has reached.
	int skill(int element, int kind) const;

	/// Raises those of an invented player.
	void begin(Player& player);
	FIELDS(grades, chips, drawDay, freeDraws);
};

} // namespace localserver
