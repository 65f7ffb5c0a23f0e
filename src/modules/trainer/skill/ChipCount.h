#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"

namespace mirevale::skill {

/// Tells in a label how many chips the player has. A new number is reached by counting.
class ChipCount {
public:
	explicit ChipCount(Ref<Label> newLabel)
	    : label(std::move(newLabel)) {}

	void update();

private:
	void show(int count);

	Ref<Label> label;
	int shown = 0, last = -1;
};

} // namespace mirevale::skill
