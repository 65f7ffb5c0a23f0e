#pragma once

#include "modules/trainer/skill/ChipCount.h"
#include "modules/trainer/skill/StudyTab.h"
#include "ui/RowList.h"

namespace mirevale::skill {

/// Inscriptions above the first level are had for chips.
class SkillStudyExchangeView : public StudyTab {
public:
	SkillStudyExchangeView();

	void onEnter() override;

private:
	void updateScrollView();
	void exchange(int skill);
	/// The inscription of a skill is the player's.
	void celebrate(int skill);
	void fill(Node& row, int skill);

	int level = 2;
	std::vector<int> skills;
	RowList<> rows;
	ChipCount count;
};

} // namespace mirevale::skill
