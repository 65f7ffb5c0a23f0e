#pragma once

#include "engine/graphics/soft/PixelRect.h"

#include <vector>

namespace engine {

/// Gathers where a picture has changed, by tiles, and tells it in few rectangles that don't overlap.
class ChangedAreas {
public:
	/// For a picture of this size; nothing has changed yet.
	void reset(int width, int height);
	void add(const PixelRect& rect);
	/// The changed tiles, in rectangles as wide and then as high as they get.
	std::vector<PixelRect> rects() const;

private:
	static constexpr int tile = 16;

	PixelRect picture;
	int columns = 0, rows = 0;
	std::vector<bool> changed;
};

} // namespace engine
