/*
 * Runs a wheel on rotation actions: turn makes half a round in 2 seconds for ever, and burn makes
 * ten rounds in 3 seconds before it hands back to turn.
 */
#include "pieces/flames.h"

#include "ui/UITools.h"

namespace mirevale {

void turn(Node& wheel) {
	wheel.stopActions();
	wheel.run(forever(rotateBy(2, 180)));
}

void burn(Node& wheel) {
	wheel.stopActions();
	wheel.run(sequence(eased(Ease::SineOut, rotateBy(3, 3600)), call([&wheel] { turn(wheel); })));

	constexpr auto name = "flames";
	constexpr double frame = 0.15;
	constexpr int frames = 10, above = 2;
	// A second burn replaces flames that still play; otherwise they last 10 * 0.15 = 1.5 seconds.
	if (wheel.parent()->has(name)) wheel.parent()->find(name)->remove();
	auto flames = UITools::createAnimate("town/fire", "fire_", 1, frames, {.delay = frame}, true);
	flames->setName(name);
	flames->setScale(3);
	flames->setPosition(wheel.position());
	flames->run(sequence(delay(frames * frame), removeSelf()));
	wheel.parent()->add(flames, above);
}

} // namespace mirevale
