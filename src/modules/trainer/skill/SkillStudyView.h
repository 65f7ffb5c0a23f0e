#pragma once

#include "modules/trainer/skill/StudyTab.h"
#include "ui/ScreenView.h"

#include <array>

namespace mirevale::skill {

/// Where inscriptions are drawn, merged, disposed of for chips and had for them: a tab for each.
class SkillStudyView : public ScreenView {
public:
	SkillStudyView();

	void onEnter() override;

private:
	enum StudyTabType { BUY = 1, MERGE, DISPOSE, EXCHANGE };

	void updateTab(int tab);
	static Ref<StudyTab> makeTab(int tab);
	/// Leaves, but lets a draw that is still running come to its end first.
	void close();

	std::array<Ref<StudyTab>, EXCHANGE> tabs;
	int current = BUY;
};

} // namespace mirevale::skill
