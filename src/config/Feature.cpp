#include "config/Feature.h"

#include "core/Opening.h"

#include <limits>

namespace mirevale::Config {

namespace {

std::vector<Opening> openingsOf(std::string_view feature) {
	std::vector<Opening> all;
	if (const auto* row = findFeature(feature))
		for (const auto& hours : row->hours) all.push_back({hours.weekdays, hours.from, hours.until});
	return all;
}

} // namespace

const FeatureRow* findFeature(std::string_view name) {
	for (const auto& row : Feature)
		if (row.name == name) return &row;
	return nullptr;
}

int levelOf(std::string_view feature) {
	const auto* row = findFeature(feature);
	return row ? row->level : 0;
}

int secondsLeft(std::string_view feature, double now) {
	int left = 0;
	for (const auto& opening : openingsOf(feature)) left = std::max(left, opening.secondsLeft(now));
	return left;
}

int secondsUntil(std::string_view feature, double now) {
	int next = std::numeric_limits<int>::max();
	for (const auto& opening : openingsOf(feature)) next = std::min(next, opening.secondsUntil(now));
	return next == std::numeric_limits<int>::max() ? 0 : next;
}

} // namespace mirevale::Config
