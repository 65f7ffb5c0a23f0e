/*
 * Writes a remaining time in days, hours and minutes, or in seconds when less than a minute is
 * left.
 */
#include "core/daysLeft.h"

#include <algorithm>
#include <cstdint>
#include <fmt/format.h>

namespace mirevale {

std::string daysLeft(double seconds) {
	const auto whole = static_cast<int64_t>(std::max(0.0, seconds)), minutes = whole / 60;
	if (minutes == 0) return fmt::format("{}秒", whole);
	// 273900 seconds are 4565 minutes: 4565 / 1440 = 3 days, 76 % 24 = 4 hours and 4565 % 60 = 5
	// minutes.
	return fmt::format("{}天{}小时{}分", minutes / 1440, minutes / 60 % 24, minutes % 60);
}

} // namespace mirevale
