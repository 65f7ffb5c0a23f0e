#include "core/Opening.h"

#include "core/days.h"

namespace mirevale {

int Opening::secondsLeft(double now) const {
	const int second = secondsOfDay(now), begin = static_cast<int>(from * oneHour),
	          end = static_cast<int>(until * oneHour);
	const bool today = weekdays.find(static_cast<char>('0' + weekdayOf(now))) != std::string_view::npos;
	return today && second >= begin && second < end ? end - second : 0;
}

int Opening::secondsUntil(double now) const {
	if (isOpen(now)) return 0;
	const int second = secondsOfDay(now), begin = static_cast<int>(from * oneHour);
	for (int days = 0; days <= 7; ++days) {
		const bool opens =
		    weekdays.find(static_cast<char>('0' + weekdayOf(now + days * double(oneDay)))) != std::string_view::npos;
		if (opens && (days > 0 || second < begin)) return days * oneDay + begin - second;
	}
	return 0;
}

} // namespace mirevale
