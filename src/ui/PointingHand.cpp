#include "ui/PointingHand.h"

#include "core/display.h"

namespace mirevale {

PointingHand::PointingHand()
    : ring(make<Picture>("firstPlay/res/effect.png"))
    , hand(make<Node>()) {
	constexpr float widest = 1.4f;
	ring->setScale(widest);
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

void PointingHand::pointAt(Vec2 place) {
	constexpr float room = 130, lean = 24;
	const Vec2 seen = parent() ? parent()->toScreen(place) : place;
	// The whole hand stays on the screen.
	const float side = seen.x > Display::default_width - room / 2 ? 1 : -1;
	hand->setRotation(seen.y < room ? 180 - side * lean : side * lean);
	setPosition(place);
}

} // namespace mirevale
