#pragma once

#include "ui/PopupView.h"

namespace mirevale::skill {

/// Celebrates a raised skill: its cell changes to the colour of the new level in a burst of light. It goes by itself
/// after a moment, or with a tap.
class SkillRaisedView : public PopupView {
public:
	SkillRaisedView();

	/// The skill by the id that it had before.
	void setInfo(int skill);
	void onEnter() override;

private:
	int former = 0;
};

} // namespace mirevale::skill
