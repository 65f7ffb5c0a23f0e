#pragma once

#include "modules/trainer/skill/SkillVo.h"
#include "modules/trainer/skill/skill_lang.h"
#include "ui/BaseController.h"
#include "ui/UITools.h"

namespace mirevale::skill {

/// Knows the skills that the trainer's pets use in battle, and what the inscriptions cost that raise them. Marks tell
/// what can be learned or drawn free.
class SkillController : public BaseController {
public:
	SkillController();

	Known<SkillLibrary> library{14000, skill_lang};
	Known<StudyInfo> study{14002, skill_lang};
	/// The library as far as it is known.
	const SkillLibrary& skills() const { return library ? *library : unknown; }

	/// Opens the library, the study screen, or the raise of the skill that an inscription belongs to; each tells a
	/// player for whom it isn't open why.
	void onEnter();
	void openStudyView();
	void openLearnView(int inscription);

	/// Raises a skill, told by the id that it has now.
	void raise(int skill);
	/// Takes the number of chips that an answer tells, and tells the player how many more there are.
	void setChips(int count);

private:
	/// Lights the marks of all that can be learned or drawn free.
	void updateSignTip();

	const SkillLibrary unknown;
};

/// Reads the result of an order: whether it was granted. The player is told about any other result, and for some of
/// what may be lacking, where to get it.
bool granted(MessageReader& answer, std::initializer_list<UITools::Lack> leads);
/// Whether the bag holds the inscription of a skill's next level.
bool isHaveInscript(int skill);

} // namespace mirevale::skill
