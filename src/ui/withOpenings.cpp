#include "ui/withOpenings.h"

#include "config/Feature.h"

#include <fmt/format.h>

namespace mirevale {

namespace {

/// "周日", "周一、三、五" or "周二至周五".
std::string daysText(std::string_view weekdays) {
	auto nameOf = [](char day) {
		return std::array{"一", "二", "三", "四", "五", "六", "日"}[static_cast<size_t>(day - '1')];
	};
	std::string text = fmt::format("周{}", nameOf(weekdays.front()));
	if (weekdays.size() > 2 && weekdays.back() - weekdays.front() == std::ssize(weekdays) - 1)
		return text + "至周" + nameOf(weekdays.back());
	for (char day : weekdays.substr(1)) text += fmt::format("、{}", nameOf(day));
	return text;
}

std::string hourText(double hour) {
	const int minutes = static_cast<int>(hour * 60);
	return fmt::format("{:02}:{:02}", minutes / 60, minutes % 60);
}

std::optional<std::string> valueOf(const Config::FeatureRow& feature, std::string_view what) {
	const size_t which = what.ends_with('2') ? 1 : 0;
	if (which) what.remove_suffix(1);
	if (what == "level") return std::to_string(feature.level);
	if (which >= feature.hours.size()) return {};
	const auto& hours = feature.hours[which];
	if (what == "days") return daysText(hours.weekdays);
	if (what == "from") return hourText(hours.from);
	if (what == "until") return hourText(hours.until);
	return {};
}

} // namespace

std::string withOpenings(std::string_view unfilled) {
	std::string text(unfilled);
	for (size_t at = text.find('{'); at != text.npos; at = text.find('{', at + 1)) {
		const size_t end = text.find('}', at);
		if (end == text.npos) break;
		const size_t dot = std::max(at, text.rfind('.', end));
		const auto* feature = Config::findFeature(text.substr(at + 1, dot - at - 1));
		if (auto value = feature ? valueOf(*feature, text.substr(dot + 1, end - dot - 1)) : std::nullopt)
			text.replace(at, end + 1 - at, *value);
	}
	return text;
}

} // namespace mirevale
