#pragma once

#include "config/Table.h"

#include <string_view>

namespace mirevale::Config {

/// When something runs by the calendar of China: on these weekdays ("135" are Monday, Wednesday and Friday), from one
/// hour of the day until another. Times are told in seconds since 1970.
struct HoursRow {
	std::string weekdays = "1234567";
	double from = 0, until = 24;

	/// Whether a moment is on one of its days.
	bool isDay(double time) const;
	/// Until it ends; 0 outside of it.
	int secondsLeft(double now) const;
	/// Until it begins; 0 within it.
	int secondsUntil(double now) const;

	FIELDS(weekdays, from, until);
};

/// A feature that opens at a level of the player, follows the calendar, or is known to players by its title.
struct FeatureRow {
	/// the<Features>().open(name) opens it. "chat.world" is what a feature has for players of some level only, or at
	/// its own hours: mayOpen(name) asks for it.
	std::string name;
	std::string title;
	int level = 0;
	/// What those are told who come earlier, with %s for the level; empty for the usual words.
	std::string refusal;
	/// 1 if only the levels since the last rebirth count.
	int sinceRebirth = 0;
	std::vector<HoursRow> hours;

	bool isSound() const;
	FIELDS(name, title, level, refusal, sinceRebirth, hours);
};

inline constexpr Table<"features", "Feature", FeatureRow> Feature;

/// The row of a feature; nothing for one that is always open.
const FeatureRow* findFeature(std::string_view name);
/// The level that opens a feature; 0 for one that is always open.
int levelOf(std::string_view feature);
/// The first hours of a feature; all day for one that doesn't follow the calendar.
const HoursRow& hoursOf(std::string_view feature);
/// Until the present hours of a feature end; 0 outside of them.
int secondsLeft(std::string_view feature, double now);
/// Until its next hours begin; 0 within them, and for one without hours.
int secondsUntil(std::string_view feature, double now);

} // namespace mirevale::Config
