#pragma once

#include <cstdint>

namespace engine {

/// A colour with opacity, each part from 0 to 255.
struct Color {
	uint8_t r = 255, g = 255, b = 255, a = 255;

	bool operator==(const Color&) const = default;
	/// The same colour at another opacity.
	constexpr Color withAlpha(int alpha) const { return {r, g, b, static_cast<uint8_t>(alpha)}; }
	/// Both colours multiplied: white changes nothing, black blackens.
	constexpr Color times(Color other) const {
		auto part = [](int x, int y) { return static_cast<uint8_t>((x * y + 127) / 255); };
		return {part(r, other.r), part(g, other.g), part(b, other.b), part(a, other.a)};
	}
	/// The colour a share from 0 to 1 of the way to another one.
	constexpr Color toward(Color other, float share) const {
		auto part = [share](int from, int to) {
			return static_cast<uint8_t>(static_cast<float>(from) + static_cast<float>(to - from) * share + 0.5f);
		};
		return {part(r, other.r), part(g, other.g), part(b, other.b), part(a, other.a)};
	}
};

} // namespace engine
