#pragma once

#include "engine/base/fields.h"

#include <algorithm>
#include <functional>
#include <vector>

namespace localserver {

/// A property that a piece of equipment has got beside those of its type, and its number among them.
struct GearLine {
	int property = 0, value = 0, colour = 0, position = 0;

	FIELDS(property, value, colour, position);
};

/// What was done to a piece of equipment.
struct Gear {
	/// Per cent that each strengthening adds to the main properties.
	static constexpr int strengthAddition = 5;

	int strength = 0, refine = 0;
	/// The stones that strengthening has taken; the furnace gives them back.
	int stones = 0;
	std::vector<GearLine> wash;
	/// The properties of god equipment in tenths of a percent; other pieces have none.
	std::vector<GearLine> god;
	int godLevel = 0, godExp = 0;
	/// The rune stones in the sockets that are open, 0 for none.
	std::vector<int> sockets;

	/// Whether a stone would be lost with the piece.
	bool holdsRune() const { return std::ranges::any_of(sockets, std::identity()); }

	/// A god property in tenths of a per cent: each god level above the first adds a tenth.
	int godValue(const GearLine& line) const { return line.value * (9 + std::max(1, godLevel)) / 10; }
	/// How far all that a pet wears must be strengthened before its god equipment wakes up, and what that adds to a god
	/// property.
	static constexpr int awakening = 20;
	int awakened(const GearLine& line) const { return godValue(line) / 2; }
	/// What a main property of the type has become.
	int strengthened(int value) const { return value + value * strengthAddition * strength / 100; }

	FIELDS(strength, refine, stones, wash, god, godLevel, godExp, sockets);
};

} // namespace localserver
