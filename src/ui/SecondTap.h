#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale {

/// Who taps twice on what closes a pop-up doesn't mean what lies behind it. Reached as the<SecondTap>().
class SecondTap {
public:
	/// A button was pressed here.
	void pressed(Vec2 newPlace) { place = newPlace; }
	/// Takes the touches on that place for a moment, in the layer of what has just closed.
	void keepFrom(Node& layer) const;

private:
	Vec2 place;
};

} // namespace mirevale
