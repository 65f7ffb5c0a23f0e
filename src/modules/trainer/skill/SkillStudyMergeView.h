#pragma once

#include "modules/trainer/skill/InscriptionTab.h"

namespace mirevale::skill {

/// Five inscriptions of a level become one of the next.
class SkillStudyMergeView : public InscriptionTab {
public:
	SkillStudyMergeView();

private:
	void showOutcome() override;
	void merge();
	/// The inscriptions become this one.
	void celebrate(int made);
};

} // namespace mirevale::skill
