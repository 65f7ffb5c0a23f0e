#include "engine/graphics/Shelves.h"

#include <algorithm>

namespace engine {

std::optional<Shelves::Spot> Shelves::take(int neededWidth, int neededHeight) {
	// Heights in steps let rectangles of nearly the same height share a shelf.
	constexpr int step = 8;
	int shelfHeight = (neededHeight + step - 1) / step * step;
	int used = shelves.empty() ? 0 : shelves.back().y + shelves.back().height;

	auto place = [&](Shelf& shelf) -> std::optional<Spot> {
		for (auto gap = shelf.gaps.begin(); gap != shelf.gaps.end(); ++gap) {
			if (gap->width < neededWidth) continue;
			Spot spot{gap->x, shelf.y};
			gap->x += neededWidth;
			gap->width -= neededWidth;
			if (gap->width == 0) shelf.gaps.erase(gap);
			return spot;
		}
		return std::nullopt;
	};
	for (Shelf& shelf : shelves)
		if (shelf.height == shelfHeight)
			if (auto spot = place(shelf)) return spot;
	if (used + neededHeight <= height && neededWidth <= width) {
		shelves.push_back({used, std::min(shelfHeight, height - used), {{0, width}}});
		return place(shelves.back());
	}
	for (Shelf& shelf : shelves)
		if (shelf.height >= neededHeight)
			if (auto spot = place(shelf)) return spot;
	return std::nullopt;
}

void Shelves::giveBack(Spot spot, int takenWidth) {
	auto shelf = std::find_if(shelves.begin(), shelves.end(), [&](const Shelf& s) { return s.y == spot.y; });
	if (shelf == shelves.end()) return;
	auto& gaps = shelf->gaps;
	auto next = std::find_if(gaps.begin(), gaps.end(), [&](const Gap& gap) { return gap.x > spot.x; });
	auto gap = gaps.insert(next, {spot.x, takenWidth});
	if (auto after = std::next(gap); after != gaps.end() && gap->x + gap->width == after->x) {
		gap->width += after->width;
		gap = std::prev(gaps.erase(after));
	}
	if (gap != gaps.begin() && std::prev(gap)->x + std::prev(gap)->width == gap->x) {
		std::prev(gap)->width += gap->width;
		gaps.erase(gap);
	}
	// Free shelves at the end make room for other heights.
	while (!shelves.empty() && shelves.back().gaps.size() == 1 && shelves.back().gaps[0].width == width)
		shelves.pop_back();
}

} // namespace engine
