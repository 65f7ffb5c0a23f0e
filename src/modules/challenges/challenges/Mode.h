#pragma once

#include "config/Feature.h"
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
	/// How many seconds before the end of its hours it is over.
	int rest = 0;
	/// Stands at home for as long as it really runs, when it can end before its hours do.
	std::optional<HomeIcon> icon = {};
	/// Whether it is open nearly all day, which is no event.
	bool isUsual = false;
	/// What a player has to do before it begins.
	std::string_view before = {};

	/// Whether it runs at a moment, told in seconds since 1970.
	bool runs(double time) const { return !isUsual && Config::secondsLeft(feature, time) > rest; }
};

/// All modes in the hub's order.
std::span<const Mode> modes();

} // namespace mirevale::challenges
