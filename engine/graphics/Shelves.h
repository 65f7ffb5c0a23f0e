#pragma once

#include <optional>
#include <vector>

namespace engine {

/// Finds room for many small rectangles on one page and takes the room back, by rows of equal height.
class Shelves {
public:
	struct Spot {
		int x, y;
	};

	Shelves(int pageWidth, int pageHeight)
	    : width(pageWidth)
	    , height(pageHeight) {}

	/// Where a rectangle of this size may lie, or nothing when the page is full.
	std::optional<Spot> take(int neededWidth, int neededHeight);
	/// Frees what a rectangle took.
	void giveBack(Spot spot, int takenWidth);

private:
	struct Gap {
		int x, width;
	};
	struct Shelf {
		int y, height;
		std::vector<Gap> gaps;
	};

	int width, height;
	std::vector<Shelf> shelves;
};

} // namespace engine
