#pragma once

#include "modules/mainUI/HomeIcons.h"

#include <optional>
#include <span>
#include <string_view>

namespace mirevale::teamFight {

/// When a mode runs: on these weekdays, 1 for Monday to 7 for Sunday, between these hours of the day in China.
struct Hours {
	std::string_view weekdays;
	double from, until;
};

/// A challenge that the hub leads to.
struct Mode {
	/// Its place in worldBoss_lang's list of hours, and the number of its picture.
	int index;
	std::string_view name, feature;
	/// The landscape behind it.
	int map;
	/// The level that it opens at; the feature itself turns younger players away.
	int level = 0;
	/// Whether the edition for the review of stores has it.
	bool inReview = false;
	/// Empty for one that has no hours.
	std::span<const Hours> hours = {};
	/// Stands at home for as long as it really runs, when it can end before its hours do.
	std::optional<mainUI::HomeIcon> icon = {};

	/// Whether it runs at a moment, told in seconds since 1970.
	bool runs(double time) const;
};

/// All modes in the hub's order.
std::span<const Mode> modes();

} // namespace mirevale::teamFight
