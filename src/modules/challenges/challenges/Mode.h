#pragma once

#include "core/Opening.h"
#include "pieces/HomeIcons.h"

#include <optional>
#include <span>
#include <string_view>

namespace mirevale::challenges {

/// A challenge that the hub leads to.
struct Mode {
	/// Its place in worldBoss_lang's list of hours, and the number of its picture.
	int index;
	std::string_view feature;
	/// The landscape behind it.
	int map;
	/// Whether the edition for the review of stores has it.
	bool inReview = false;
	/// Empty for one that has no hours.
	std::span<const Opening> hours = {};
	/// Stands at home for as long as it really runs, when it can end before its hours do.
	std::optional<HomeIcon> icon = {};
	/// The key of Marks that tells that a prize waits there.
	std::string_view mark = {};

	/// Whether it runs at a moment, told in seconds since 1970.
	bool runs(double time) const {
		return std::ranges::any_of(hours, [time](const Opening& each) { return each.isOpen(time); });
	}
};

/// All modes in the hub's order.
std::span<const Mode> modes();

} // namespace mirevale::challenges
