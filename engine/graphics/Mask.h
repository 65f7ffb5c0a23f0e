#pragma once

#include "engine/graphics/Image.h"

#include <cstdint>
#include <vector>

namespace engine {

/// The shape of a picture without its colours: how much each pixel is covered. Outlines, lights and shadows are made
/// of it. The shape has a margin, into which it may grow.
class Mask {
public:
	Mask(int width, int height, int margin);
	/// The shape of an image.
	Mask(const Image& image, int margin);

	int width() const { return columns; }
	int height() const { return rows; }
	/// Pixels that were added on every side.
	int margin() const { return border; }
	uint8_t& at(int x, int y) { return cover[static_cast<size_t>(y) * static_cast<size_t>(columns) + x]; }

	/// Makes the shape thicker on all sides, with round corners.
	void grow(float pixels);
	/// Softens the shape's edge over about so many pixels to either side.
	void blur(float pixels);
	/// The shape in one colour.
	Image colored(Color color) const;

private:
	/// The least cover of each pixel and its neighbours; 0 at the edges.
	std::vector<uint8_t> leastAround() const;

	int columns, rows, border;
	std::vector<uint8_t> cover;
};

} // namespace engine
