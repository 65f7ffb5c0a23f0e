#include "localserver/Opening.h"

#include <cmath>

namespace localserver {

namespace {
constexpr int day = 24 * 3600;
constexpr double toChina = 8 * 3600;
} // namespace

int weekdayOf(double now) {
	// The calendar began on a Thursday.
	return static_cast<int>((static_cast<int64_t>(std::floor((now + toChina) / day)) + 3) % 7) + 1;
}

int secondsOfDay(double now) { return static_cast<int>(std::fmod(now + toChina, day)); }

int Opening::secondsLeft(double now) const {
	const int second = secondsOfDay(now), begin = static_cast<int>(from * 3600), end = static_cast<int>(until * 3600);
	const bool today = weekdays.find(static_cast<char>('0' + weekdayOf(now))) != std::string_view::npos;
	return today && second >= begin && second < end ? end - second : 0;
}

int Opening::secondsUntil(double now) const {
	if (isOpen(now)) return 0;
	const int second = secondsOfDay(now), begin = static_cast<int>(from * 3600);
	for (int days = 0; days <= 7; ++days) {
		const bool opens = weekdays.find(static_cast<char>('0' + weekdayOf(now + days * double(day)))) != std::string_view::npos;
		if (opens && (days > 0 || second < begin)) return days * day + begin - second;
	}
	return 0;
}

} // namespace localserver
