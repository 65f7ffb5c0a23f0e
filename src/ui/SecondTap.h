#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale {

/// Keeps taps from what has only just come under the finger. Reached as the<SecondTap>().
class SecondTap {
public:
	/// A button was pressed here.
	void pressed(Vec2 newPlace) { place = newPlace; }
	/// Who taps twice on what closes a pop-up doesn't mean what lies behind it: takes the touches on that place for a
	/// moment, in the layer of what has just closed.
	void keepFrom(Node& layer) const;
	/// A button does something else from now on, as when the next offer takes the place of a sold one. Whoever goes on
	/// tapping hasn't looked yet: it counts once it was left alone for a moment. Nor does it count when a finger that
	/// rests on the button is lifted.
	static void hasChanged(Node& button);

private:
	Vec2 place;
};

} // namespace mirevale
