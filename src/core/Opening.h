#pragma once

#include <string_view>

namespace mirevale {

/// When something is open that follows the calendar of China: on these weekdays ("135" are Monday, Wednesday and
/// Friday), from one hour of the day until another.
struct Opening {
	std::string_view weekdays = "1234567";
	double from = 0, until = 24;

	bool isOpen(double now) const { return secondsLeft(now) > 0; }
	/// Until it closes; 0 while it is closed.
	int secondsLeft(double now) const;
	/// Until it opens; 0 while it is open.
	int secondsUntil(double now) const;
};

} // namespace mirevale
