/*
 * Stores skill grades sparsely: a missing entry means grade 1, and skill() builds the row id from
 * element, kind and grade.
 */
#include "localserver/trainer/skill/Skills.h"

namespace localserver {

int SkillState::skill(int element, int kind) const {
	auto found = grades.find(element * 10 + kind);
	int grade = found == grades.end() ? 1 : found->second;
	// Element 3, kind 4 and grade 2 give 32104.
	return element * 10'000 + grade * 1000 + 100 + kind;
}

void SkillState::begin(Player& player) {
	constexpr int levelsForGrade = 80, mostGrade = 5;
	// Level 200 gives grade 3, and from level 320 on it stays at 5.
	int grade = player.invented ? std::min(1 + player.level / levelsForGrade, mostGrade) : 1;
	if (grade == 1) return;
	for (int element = 1; element <= 5; ++element)
		for (int kind = 1; kind <= 6; ++kind) grades[element * 10 + kind] = grade;
}

} // namespace localserver
