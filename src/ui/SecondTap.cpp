/*
 * Covers a spot or a button with an empty node that takes touches and removes itself after a short
 * wait.
 */
#include "ui/SecondTap.h"

#include "engine/scene/Stage.h"

namespace mirevale {

void SecondTap::keepFrom(Node& layer) const {
	constexpr double moment = 0.3;
	constexpr Size finger{100, 100};
	auto guard = make<Node>();
	guard->setSize(finger);
	guard->setAnchor({0.5f, 0.5f});
	guard->setPosition(place);
	guard->setTouchable(true);
	guard->run(sequence(delay(moment), removeSelf()));
	layer.add(guard);
}

void SecondTap::hasChanged(Node& button) {
	the<Stage>().touchesLost(button);
	auto guard = make<Node>();
	guard->setSize(button.size());
	auto wait = [](Node& node) {
		constexpr double moment = 0.5;
		// Without this the first wait would still remove the guard: taps at 0 and 0.4 seconds keep
		// it until 0.9.
		node.stopActions();
		node.run(sequence(delay(moment), removeSelf()));
	};
	guard->onTouch([wait](Node& node, TouchPhase phase, Touch&) {
		if (phase == TouchPhase::Began) wait(node);
	});
	wait(*guard);
	button.add(guard);
}

} // namespace mirevale
