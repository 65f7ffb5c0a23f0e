#pragma once

#include "engine/base/Geometry.h"

namespace engine {

enum class TouchPhase { Began, Moved, Ended, Cancelled };

/// One finger (or the mouse) from the moment it comes down to the moment it is lifted; points are the screen's.
struct Touch {
	int finger = 0;
	Vec2 start;
	Vec2 position;
	Vec2 previous;
	/// Set while the touch begins: whether the nodes below get it too.
	bool passOn = false;
};

} // namespace engine
