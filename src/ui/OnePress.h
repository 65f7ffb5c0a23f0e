#pragma once

#include "core/engine.h"
#include "engine/base/Clock.h"

#include <cstdint>
#include <utility>

namespace mirevale {

/// Has a second press on a prize mean the first one until the player sees what has become of it. The server gives each
/// once, and would refuse the second.
class OnePress {
public:
	/// Whether a press takes something; what it is about is told by a number.
	bool isFirst(int64_t what = 0) {
		const double now = the<Clock>().steady();
		if (std::exchange(latest, what) == what && now < until) return false;
		until = now + moment;
		return true;
	}
	/// What there is was shown anew.
	void shown() { until = 0; }

private:
	/// For how many seconds at most: nothing may have come of the first one.
	static constexpr double moment = 1;
	double until = 0;
	int64_t latest = 0;
};

} // namespace mirevale
