#include "utils/daysLeft.h"

#include <algorithm>
#include <cstdint>
#include <fmt/format.h>

namespace mirevale {

std::string daysLeft(double seconds) {
	const auto minutes = static_cast<int64_t>(std::max(0.0, seconds)) / 60;
	return fmt::format("{}天{}小时{}分", minutes / 1440, minutes / 60 % 24, minutes % 60);
}

} // namespace mirevale
