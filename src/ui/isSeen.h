#pragma once

#include "ui/Known.h"

namespace mirevale {

/// For what grows with each press, and costs more each time: whether the player sees what the next step takes. While
/// that is still on its way a press does nothing, so that nobody who taps on and on is asked about each new price.
inline bool isSeen(KnownBase& price) {
	if (price.isCurrent()) return true;
	price.ask();
	return false;
}

} // namespace mirevale
