/*
 * Holds how much each pixel of a shape is covered, with a margin around it, and makes outlines and
 * glows by growing and blurring that cover in place. Neither step enlarges the mask, so the margin
 * has to be chosen beforehand.
 */
#include "engine/graphics/Mask.h"

namespace engine {

Mask::Mask(int width, int height, int margin)
    : columns(width + 2 * margin)
    , rows(height + 2 * margin)
    , border(margin)
    , cover(static_cast<size_t>(columns) * static_cast<size_t>(rows)) {}

Mask::Mask(const Image& image, int margin)
    : Mask(image.width(), image.height(), margin) {
	for (int y = 0; y < image.height(); ++y)
		for (int x = 0; x < image.width(); ++x) at(x + margin, y + margin) = image.at(x, y).a;
}

// The least cover among a pixel and its eight neighbours. Pixels on the mask's border keep 0, so
// grow() treats them as edges.
std::vector<uint8_t> Mask::leastAround() const {
	const auto width = static_cast<size_t>(columns), height = static_cast<size_t>(rows);
	std::vector<uint8_t> least(cover.size());
	if (width < 3 || height < 3) return least;
	// First of the three rows, then of three columns: simple steps that a processor takes many of at once.
	std::vector<uint8_t> line(width);
	for (size_t y = 1; y + 1 < height; ++y) {
		const uint8_t* row = cover.data() + y * width;
		for (size_t x = 0; x < width; ++x) line[x] = std::min({row[x - width], row[x], row[x + width]});
		uint8_t* to = least.data() + y * width;
		for (size_t x = 1; x + 1 < width; ++x) to[x] = std::min({line[x - 1], line[x], line[x + 1]});
	}
	return least;
}

void Mask::grow(float pixels) {
	struct Step {
		int x, y, share;
	};
	std::vector<Step> disc;
	int reach = static_cast<int>(std::ceil(pixels));
	for (int y = -reach; y <= reach; ++y) {
		for (int x = -reach; x <= reach; ++x) {
			// Gives the disc a soft rim: growing by 2.5, a pixel at distance 3 gets half, which is
			// 128 of 256.
			float share = std::clamp(pixels + 1 - std::hypot(static_cast<float>(x), static_cast<float>(y)), 0.f, 1.f);
			if (share > 0) disc.push_back({x, y, static_cast<int>(share * 256)});
		}
	}
	// What lies inside the shape reaches no farther than its edge.
	const std::vector<uint8_t> around = leastAround();
	std::vector<uint8_t> grown = cover;
	for (int y = 0; y < rows; ++y) {
		for (int x = 0; x < columns; ++x) {
			const int covered = at(x, y);
			// Skips a pixel when no neighbour is weaker, as in the middle of a full area. It keeps
			// its own cover, since grown began as a copy.
			if (covered == 0 || covered <= around[static_cast<size_t>(y) * static_cast<size_t>(columns) + x]) continue;
			for (const Step& step : disc) {
				int toX = x + step.x, toY = y + step.y;
				if (toX < 0 || toY < 0 || toX >= columns || toY >= rows) continue;
				uint8_t& target = grown[static_cast<size_t>(toY) * static_cast<size_t>(columns) + toX];
				// The strongest cover wins, so the order of the pixels does not matter.
				target = std::max(target, static_cast<uint8_t>(covered * step.share >> 8));
			}
		}
	}
	cover = std::move(grown);
}

void Mask::blur(float pixels) {
	// Three passes of plain averages come close to a natural light.
	int reach = std::max(1, static_cast<int>(std::lround(pixels / 2)));
	// Multiplying by this is dividing by the number of pixels, and much faster.
	const uint32_t share = (1u << 20) / static_cast<uint32_t>(2 * reach + 1) + 1;
	const auto width = static_cast<size_t>(columns);
	std::vector<uint8_t> before;
	std::vector<uint32_t> sums(width);
	for (int pass = 0; pass < 3; ++pass) {
		// The sums still need old values to the left of the pixel being written, hence the copy.
		before = cover;
		for (int y = 0; y < rows; ++y) {
			const uint8_t* from = before.data() + static_cast<size_t>(y) * width;
			uint32_t sum = 0;
			// Leaves out the pixel at reach itself, which the first step of the loop below adds.
			for (int x = 0; x < std::min(reach, columns); ++x) sum += from[x];
			for (int x = 0; x < columns; ++x) {
				if (x + reach < columns) sum += from[x + reach];
				if (x - reach - 1 >= 0) sum -= from[x - reach - 1];
				// With a reach of 2, five full pixels sum to 1275 and come out as 255 again;
				// without the 1 added to share they would lose a step. Pixels beyond the edge
				// count as 0.
				at(x, y) = static_cast<uint8_t>(sum * share >> 20);
			}
		}
		// All columns together, row by row.
		before = cover;
		// The same moving sum downwards, with one sum for each column.
		std::ranges::fill(sums, 0);
		auto rowOf = [&](int y) { return before.data() + static_cast<size_t>(y) * width; };
		for (int y = 0; y < std::min(reach, rows); ++y)
			for (size_t x = 0; x < width; ++x) sums[x] += rowOf(y)[x];
		for (int y = 0; y < rows; ++y) {
			if (y + reach < rows)
				for (size_t x = 0; x < width; ++x) sums[x] += rowOf(y + reach)[x];
			if (y - reach - 1 >= 0)
				for (size_t x = 0; x < width; ++x) sums[x] -= rowOf(y - reach - 1)[x];
			uint8_t* to = &at(0, y);
			for (size_t x = 0; x < width; ++x) to[x] = static_cast<uint8_t>(sums[x] * share >> 20);
		}
	}
}

Image Mask::colored(Color color) const {
	Image image(columns, rows);
	// Adding 127 rounds to the nearest: a cover of 3 under 128 gives 2 and not 1.
	for (size_t i = 0; i < cover.size(); ++i) image.data()[i] = color.withAlpha((cover[i] * color.a + 127) / 255);
	return image;
}

} // namespace engine
