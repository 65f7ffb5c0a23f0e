#pragma once

#include "base/BaseController.h"

namespace mirevale::skill {

/// Leads the skill library.
class SkillController : public Controller<SkillController> {
public:
	/// Opens the skill screen.
	void onEnter();
	/// Opens the study of skills.
	void openStudyView();
};

} // namespace mirevale::skill
