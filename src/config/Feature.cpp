#include "config/Feature.h"

#include "core/days.h"

#include <limits>
#include <span>

namespace mirevale::Config {

namespace {

std::span<const HoursRow> allHoursOf(std::string_view feature) {
	const auto* row = findFeature(feature);
	return row ? std::span(row->hours) : std::span<const HoursRow>();
}

int secondOf(double hour) { return static_cast<int>(hour * oneHour); }

} // namespace

bool HoursRow::isDay(double time) const {
	return weekdays.find(static_cast<char>('0' + weekdayOf(time))) != weekdays.npos;
}

int HoursRow::secondsLeft(double now) const {
	const int second = secondsOfDay(now), end = secondOf(until);
	return isDay(now) && second >= secondOf(from) && second < end ? end - second : 0;
}

int HoursRow::secondsUntil(double now) const {
	if (secondsLeft(now) > 0) return 0;
	const int second = secondsOfDay(now), begin = secondOf(from);
	for (int days = 0; days <= 7; ++days)
		if (isDay(now + days * double(oneDay)) && (days > 0 || second < begin)) return days * oneDay + begin - second;
	return 0;
}

bool FeatureRow::isSound() const {
	return std::ranges::all_of(hours, [](const HoursRow& each) {
		return !each.weekdays.empty() && each.weekdays.find_first_not_of("1234567") == each.weekdays.npos &&
		       each.from >= 0 && each.from < each.until && each.until <= 24;
	});
}

const FeatureRow* findFeature(std::string_view name) {
	for (const auto& row : Feature)
		if (row.name == name) return &row;
	return nullptr;
}

int levelOf(std::string_view feature) {
	const auto* row = findFeature(feature);
	return row ? row->level : 0;
}

const HoursRow& hoursOf(std::string_view feature) {
	static const HoursRow allDay;
	const auto all = allHoursOf(feature);
	return all.empty() ? allDay : all.front();
}

int secondsLeft(std::string_view feature, double now) {
	int left = 0;
	for (const auto& hours : allHoursOf(feature)) left = std::max(left, hours.secondsLeft(now));
	return left;
}

int secondsUntil(std::string_view feature, double now) {
	int next = std::numeric_limits<int>::max();
	for (const auto& hours : allHoursOf(feature)) next = std::min(next, hours.secondsUntil(now));
	return next == std::numeric_limits<int>::max() ? 0 : next;
}

} // namespace mirevale::Config
