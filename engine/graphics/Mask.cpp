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

void Mask::grow(float pixels) {
	struct Step {
		int x, y, share;
	};
	std::vector<Step> disc;
	int reach = static_cast<int>(std::ceil(pixels));
	for (int y = -reach; y <= reach; ++y) {
		for (int x = -reach; x <= reach; ++x) {
			float share = std::clamp(pixels + 1 - std::hypot(static_cast<float>(x), static_cast<float>(y)), 0.f, 1.f);
			if (share > 0) disc.push_back({x, y, static_cast<int>(share * 256)});
		}
	}
	// What lies inside the shape reaches no farther than its edge.
	auto isInside = [&](int x, int y, int covered) {
		if (x == 0 || y == 0 || x == columns - 1 || y == rows - 1) return false;
		for (int dy = -1; dy <= 1; ++dy)
			for (int dx = -1; dx <= 1; ++dx)
				if (at(x + dx, y + dy) < covered) return false;
		return true;
	};
	std::vector<uint8_t> grown = cover;
	for (int y = 0; y < rows; ++y) {
		for (int x = 0; x < columns; ++x) {
			int covered = at(x, y);
			if (covered == 0 || isInside(x, y, covered)) continue;
			for (const Step& step : disc) {
				int toX = x + step.x, toY = y + step.y;
				if (toX < 0 || toY < 0 || toX >= columns || toY >= rows) continue;
				uint8_t& target = grown[static_cast<size_t>(toY) * static_cast<size_t>(columns) + toX];
				target = std::max(target, static_cast<uint8_t>(covered * step.share >> 8));
			}
		}
	}
	cover = std::move(grown);
}

void Mask::blur(float pixels) {
	// Three passes of plain averages come close to a natural light.
	int reach = std::max(1, static_cast<int>(std::lround(pixels / 2)));
	std::vector<uint8_t> line;
	// Multiplying by this is dividing by the number of pixels, and much faster.
	const uint32_t share = (1u << 20) / static_cast<uint32_t>(2 * reach + 1) + 1;
	auto average = [&](uint8_t* first, int count, int step) {
		line.resize(static_cast<size_t>(count));
		for (int i = 0; i < count; ++i) line[static_cast<size_t>(i)] = first[static_cast<std::ptrdiff_t>(i) * step];
		int sum = 0;
		for (int i = 0; i < std::min(reach, count); ++i) sum += line[static_cast<size_t>(i)];
		for (int i = 0; i < count; ++i) {
			if (i + reach < count) sum += line[static_cast<size_t>(i + reach)];
			if (i - reach - 1 >= 0) sum -= line[static_cast<size_t>(i - reach - 1)];
			first[static_cast<std::ptrdiff_t>(i) * step] =
			    static_cast<uint8_t>(static_cast<uint32_t>(sum) * share >> 20);
		}
	};
	for (int pass = 0; pass < 3; ++pass) {
		for (int y = 0; y < rows; ++y) average(&at(0, y), columns, 1);
		for (int x = 0; x < columns; ++x) average(&at(x, 0), rows, columns);
	}
}

Image Mask::colored(Color color) const {
	Image image(columns, rows);
	for (size_t i = 0; i < cover.size(); ++i) image.data()[i] = color.withAlpha((cover[i] * color.a + 127) / 255);
	return image;
}

} // namespace engine
