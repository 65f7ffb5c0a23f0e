#pragma once

#include "core/engine.h"
#include "engine/base/Geometry.h"

namespace mirevale {

/// Where on the screen the player has pressed a button last. Reached as the<LastPress>().
struct LastPress {
	Vec2 place;
};

} // namespace mirevale
