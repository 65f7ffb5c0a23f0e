#pragma once

#include "core/engine.h"
#include "pieces/GoodsItem.h"

#include <array>

namespace mirevale::skill {

/// A reel of the drawing machine: the thirty inscriptions of the first level pass by behind its window, one below the
/// other and round again. Few cells do for all of them.
class Reel : public Node {
public:
	explicit Reel(Size window);

	/// Shows an entry, from 1, in the middle of the window at once.
	void show(int entry);
	/// Turns on by at least so many entries until this one is in the middle.
	void spin(int entry, int least, double seconds, std::function<void()> onStop);
	/// Stops where it would have stopped.
	void finish();
	/// The cell in the middle.
	GoodsItem& middle() { return cell(static_cast<int>(std::lround(row))); }

private:
	static constexpr int entries = 30, cellCount = 4;

	GoodsItem& cell(int index) const;
	/// Moves the reel so that the entry of this index, from 0, is in the middle; fractions lie between two.
	void setRow(float newRow);

	std::array<Ref<GoodsItem>, cellCount> cells;
	/// The index whose entry each cell shows.
	std::array<int, cellCount> shown;
	float row = 0;
	int target = 0;
	std::function<void()> stopped;
};

} // namespace mirevale::skill
