/*
 * Marks the tiles of a picture that changed rectangles touch, then joins them into rectangles to
 * draw. reset() has to come first, since it sets the grid and the bounds that add() cuts its
 * rectangles to. rects() only reads the marks, which stay until the next reset().
 */
#include "engine/graphics/soft/ChangedAreas.h"

namespace engine {

void ChangedAreas::reset(int width, int height) {
	picture = {0, 0, width, height};
	columns = (width + tile - 1) / tile;
	rows = (height + tile - 1) / tile;
	changed.assign(static_cast<size_t>(columns) * static_cast<size_t>(rows), false);
}

void ChangedAreas::add(const PixelRect& rect) {
	const PixelRect inside = rect.common(picture);
	if (inside.empty()) return;
	for (int row = inside.top / tile; row * tile < inside.bottom; ++row)
		for (int column = inside.left / tile; column * tile < inside.right; ++column)
			changed[static_cast<size_t>(row * columns + column)] = true;
}

std::vector<PixelRect> ChangedAreas::rects() const {
	std::vector<PixelRect> result;
	// The first of the rectangles that end at the row above.
	size_t open = 0;
	for (int row = 0; row < rows; ++row) {
		const size_t above = open;
		open = result.size();
		for (int column = 0; column < columns; ++column) {
			if (!changed[static_cast<size_t>(row * columns + column)]) continue;
			const int first = column;
			while (column < columns && changed[static_cast<size_t>(row * columns + column)]) ++column;
			PixelRect run = PixelRect{first * tile, row * tile, column * tile, (row + 1) * tile}.common(picture);
			// A run goes on from a rectangle with the same sides that ends right above it. In a
			// wholly changed picture of 40 by 20 pixels, the rows 0 to 16 and 16 to 20 become one
			// rectangle.
			for (size_t i = above; i < open; ++i) {
				if (result[i].left != run.left || result[i].right != run.right || result[i].bottom != run.top) continue;
				run.top = result[i].top;
				// Emptied and not erased, so that the places from above to open stay valid.
				result[i] = {};
			}
			result.push_back(run);
		}
	}
	std::erase_if(result, [](const PixelRect& rect) { return rect.empty(); });
	return result;
}

} // namespace engine
