#pragma once

#include "core/engine.h"
#include "engine/base/Clock.h"

#include <algorithm>

namespace mirevale {

/// The seconds that something still takes, as a message tells them. They go on by themselves, so that a countdown which
/// is shown again later doesn't start over. Records hold it in place of a number:
///
/// void read(MessageReader& in) { std::tie(round, restTime) = in.read<"hi">(); }
/// ...
/// countDown(*label, season.restTime);
class TimeLeft {
public:
	TimeLeft() = default;
	TimeLeft(double seconds)
	    : end(the<Clock>().steady() + seconds) {}
	/// 0 when they are over.
	operator double() const { return std::max(0.0, end - the<Clock>().steady()); }

private:
	double end = 0;
};

} // namespace mirevale
