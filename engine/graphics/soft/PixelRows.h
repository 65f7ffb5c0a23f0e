#pragma once

#include "engine/base/Color.h"

#include <cstddef>
#include <cstdint>

/// The work on single pixels, which is where the time of a picture goes. A pixel is 0xAARRGGBB, its colours multiplied
/// with its opacity; what lies below is opaque.
namespace engine::pixels {

/// What a row is multiplied with when it is laid over another one.
struct Tint {
	Tint(Color color, bool additive);

	/// Blue, green, red and opacity.
	uint16_t factors[4];
	/// The pixels stay as they are.
	bool plain;
	/// Their light is added to what lies below.
	bool additive;
};

/// Lays a row over another one.
void mix(uint32_t* below, const uint32_t* above, int count, const Tint& tint);
/// Lays one colour over a row.
void mix(uint32_t* below, uint32_t above, int count, bool additive);

/// A place in a texture, in pixels times 65536.
struct Place {
	int32_t x, y;
};
/// A picture made of the colours between the pixels of a texture.
struct Samples {
	const uint32_t* texture;
	/// How many pixels a line of the texture holds.
	ptrdiff_t stride;
	/// The place of the picture's first pixel, and how far it is on for each one to the right and down.
	Place start, perColumn, perRow;
	/// Places before the first or after the last one count as those.
	Place first, last;
};
/// Reads a row of it from a pixel on.
void sample(uint32_t* row, int count, const Samples& samples, int x, int y);

} // namespace engine::pixels
