#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <array>
#include <functional>

namespace mirevale {

/// Three signs on a ring that turns a chosen one to the front: in layouts nodes "btn_1" to "btn_3" in a common one,
/// whose place is that of the front.
class Carousel {
public:
	/// The function is called with the sign, 1 to 3, that was tapped, also with the one in front.
	Carousel(const Node& parent, const std::function<void(int sign)>& chosen);

	/// Turns a sign to the front. It stands at its new place for whoever taps the next one meanwhile.
	void turnTo(int sign);

private:
	std::array<Ref<Node>, 3> signs;
	/// Where each stands: left, in front or right.
	std::array<int, 3> places{0, 1, 2};
};

} // namespace mirevale
