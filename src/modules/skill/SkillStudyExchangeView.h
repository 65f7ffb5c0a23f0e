#pragma once

#include "common/RowList.h"
#include "modules/skill/ChipCount.h"
#include "modules/skill/StudyTab.h"

namespace mirevale::skill {

/// Inscriptions above the first level are had for chips.
class SkillStudyExchangeView : public StudyTab {
public:
	SkillStudyExchangeView();

	void onEnter() override;

private:
	void updateView();
	void updateScrollView();
	void fill(Node& row, int skill);

	int level = 2;
	std::vector<int> skills;
	RowList<> rows;
	ChipCount count;
};

} // namespace mirevale::skill
