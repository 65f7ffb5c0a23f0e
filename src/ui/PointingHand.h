#pragma once

#include "core/engine.h"
#include "engine/scene/Picture.h"

namespace mirevale {

/// Points at something that the player should tap: a tapping finger in a ring that closes in again and again. It stands
/// where it points, and takes no touches.
class PointingHand : public Node {
public:
	PointingHand();

	/// Points at a place of its parent; the hand comes from where the screen has room for it.
	void pointAt(Vec2 place);
	void showRing(bool shown) { ring->setVisible(shown); }

private:
	Ref<Picture> ring;
	Ref<Node> hand;
};

} // namespace mirevale
