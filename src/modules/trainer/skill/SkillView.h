#pragma once

#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::skill {

/// The library: the six skills of an element that the trainer's pets use in battle, each of which can be raised.
class SkillView : public ScreenView {
public:
	SkillView();
	void onEnter() override;

private:
	void updateView();
	void fill(Node& row, int skill);

	int element = 1;
	RowList<> rows;
};

} // namespace mirevale::skill
