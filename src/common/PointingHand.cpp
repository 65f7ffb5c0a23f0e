/*
 * Draws a tapping finger over a pulsing ring, both repeating without end, and moves them together
 * to a place.
 */
#include "common/PointingHand.h"

namespace mirevale {

PointingHand::PointingHand()
    : ring(make<Picture>("firstPlay/res/effect.png"))
    , hand(make<Node>()) {
	constexpr float widest = 1.4f;
	ring->setScale(widest);
	// The ring grows back to its widest while it is faded out, so the jump isn't seen.
	ring->run(forever(sequence(together(scaleTo(0.9, 0.55f), fadeIn(0.2)), fadeOut(0.2), scaleTo(0, widest))));
	add(ring);

	auto picture = make<Picture>("firstPlay/res/finger.png");
	// Its tip is at the upper edge.
	picture->setAnchor({0.5f, 1});
	constexpr double tap = 0.4;
	picture->run(
	    forever(sequence(eased(Ease::SineInOut, moveTo(tap, {0, -14})), eased(Ease::SineIn, moveTo(tap, {0, 2})))));
	hand->add(picture);
	hand->setRotation(-24);
	add(hand);
}

void PointingHand::pointAt(Vec2 place, double seconds) {
	constexpr float room = 130;
	// Close to the lower edge the hand comes from above: 204 is 180 + 24, the usual tilt mirrored.
	const bool fromAbove = parent() ? parent()->toScreen(place).y < room : place.y < room;
	hand->setRotation(fromAbove ? 204 : -24);
	// A move still under way would pull the hand off its new place.
	stopActions();
	if (seconds > 0)
		run(eased(Ease::SineInOut, moveTo(seconds, place)));
	else
		setPosition(place);
}

} // namespace mirevale
