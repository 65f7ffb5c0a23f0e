#include "ui/SecondTap.h"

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

} // namespace mirevale
