#pragma once

#include "engine/base/Color.h"

#include <optional>

namespace engine {

/// How letters look. Lengths are design units.
struct TextStyle {
	float size = 24;
	Color color;
	/// The colour at the letters' feet, when they run from one colour to another.
	std::optional<Color> lowerColor;
	bool bold = false;
	/// Makes all strokes thicker by this share of the size.
	float weight = 0;
	/// How far letters lean to the right, as a share of their height.
	float slant = 0;
	float outline = 0;
	Color outlineColor{0, 0, 0};
	/// A soft light around the letters; none while it is transparent.
	Color glow{0, 0, 0, 0};

	bool operator==(const TextStyle&) const = default;
};

} // namespace engine
