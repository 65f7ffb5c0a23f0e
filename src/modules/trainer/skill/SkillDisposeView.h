#pragma once

#include "modules/trainer/skill/ChipCount.h"
#include "modules/trainer/skill/InscriptionTab.h"

namespace mirevale::skill {

/// Up to five inscriptions of a level become chips.
class SkillDisposeView : public InscriptionTab {
public:
	SkillDisposeView();

private:
	void showOutcome() override;
	void dispose();
	/// The inscriptions turn into chips.
	void celebrate();

	ChipCount count{find<Label>("count")};
};

} // namespace mirevale::skill
