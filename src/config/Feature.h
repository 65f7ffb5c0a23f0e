#pragma once

#include "config/Table.h"

#include <string_view>

namespace mirevale::Config {

/// Hours of the calendar of China, as in core/Opening.h.
struct HoursRow {
	std::string weekdays;
	double from = 0, until = 24;

	void fields(auto&& field) {
		field("weekdays", weekdays);
		field("from", from);
		field("until", until);
	}
};

/// A feature that opens at a level of the player, or that players know by its title.
struct FeatureRow {
	std::string name; ///< the<Features>().open(name) opens it.
	std::string title;
	int level = 0;
	/// What those are told who come earlier, with %s for the level; empty for the usual words.
	std::string refusal;
	/// 1 if only the levels since the last rebirth count.
	int sinceRebirth = 0;
	/// When it runs, if it follows the calendar.
	std::vector<HoursRow> hours;

	void fields(auto&& field) {
		field("name", name);
		field("title", title);
		field("level", level);
		field("refusal", refusal);
		field("sinceRebirth", sinceRebirth);
		field("hours", hours);
	}
};

inline constexpr Table<"features", "Feature", FeatureRow> Feature;

/// The row of a feature; nothing for one that is always open.
const FeatureRow* findFeature(std::string_view name);
/// The level that opens a feature; 0 for one that is always open.
int levelOf(std::string_view feature);
/// Until the present hours of a feature end; 0 outside of them. The time is told in seconds since 1970.
int secondsLeft(std::string_view feature, double now);
/// Until its next hours begin; 0 within them, and for one without hours.
int secondsUntil(std::string_view feature, double now);

} // namespace mirevale::Config
