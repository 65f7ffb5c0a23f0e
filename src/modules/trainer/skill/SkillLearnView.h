#pragma once

#include "ui/PopupView.h"

namespace mirevale::skill {

/// Offers to raise a skill: what it does now and a level higher, and the inscription that this takes.
class SkillLearnView : public PopupView {
public:
	SkillLearnView();

	/// The skill by the id that it has now; it isn't of the highest level.
	void setInfo(int skill);

private:
	void showSkill(const Node& part, int skill);
	void showCost();

	int skill = 0;
};

} // namespace mirevale::skill
