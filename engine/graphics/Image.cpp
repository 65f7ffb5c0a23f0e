/*
 * Makes pictures of a given size and rescales them, by first working out for each new column and
 * row which old ones it is mixed from and then applying these shares across and down.
 */
#include "engine/graphics/Image.h"

namespace engine {

Image::Image(Size size, float pixelsPerUnit)
    : Image(std::max(1, static_cast<int>(std::lround(size.width * pixelsPerUnit))),
            std::max(1, static_cast<int>(std::lround(size.height * pixelsPerUnit)))) {
	// The other constructor has set this to the number of pixels. 10.3 units at 2 pixels each make
	// 21 pixels, still shown as 10.3.
	shown = size;
}

namespace {

/// Which pixels of a line a pixel of another length is mixed from.
struct Mix {
	int first;
	std::vector<float> shares;
};

// From 4 pixels to 2, the first new one has its middle at 0.5 and a reach of 2, so pixels 0, 1 and
// 2 get 0.75, 0.75 and 0.25 before the division by their sum. When enlarging, the reach stays 1
// and neighbours are blended.
std::vector<Mix> mixes(int from, int to) {
	std::vector<Mix> result;
	float step = static_cast<float>(from) / static_cast<float>(to);
	float reach = std::max(1.f, step);
	for (int i = 0; i < to; ++i) {
		float middle = (static_cast<float>(i) + 0.5f) * step - 0.5f;
		int first = std::max(0, static_cast<int>(std::ceil(middle - reach)));
		int last = std::min(from - 1, static_cast<int>(std::floor(middle + reach)));
		Mix mix{first, {}};
		float sum = 0;
		for (int source = first; source <= last; ++source) {
			float share = std::max(0.f, 1 - std::abs(static_cast<float>(source) - middle) / reach);
			mix.shares.push_back(share);
			sum += share;
		}
		// At the edges part of the reach is cut off; without this division they would turn out too
		// faint.
		for (float& share : mix.shares) share /= sum;
		result.push_back(std::move(mix));
	}
	return result;
}

} // namespace

Image Image::scaled(int width, int height) const {
	Image result(width, height);
	result.shown = shown;
	if (columns == 0 || rows == 0) return result;
	// First across, then down, with colours weighed by how much they cover.
	using Light = std::array<float, 4>;
	std::vector<Light> lines(static_cast<size_t>(width) * static_cast<size_t>(rows));
	auto across = mixes(columns, width), down = mixes(rows, height);
	for (int y = 0; y < rows; ++y) {
		for (int x = 0; x < width; ++x) {
			Light& light = lines[static_cast<size_t>(y) * static_cast<size_t>(width) + x];
			const Mix& mix = across[static_cast<size_t>(x)];
			for (size_t i = 0; i < mix.shares.size(); ++i) {
				const Color c = at(mix.first + static_cast<int>(i), y);
				if (c.a == 0) continue;
				float cover = mix.shares[i] * c.a;
				light[0] += cover * c.r;
				light[1] += cover * c.g;
				light[2] += cover * c.b;
				light[3] += cover;
			}
		}
	}
	for (int y = 0; y < height; ++y) {
		const Mix& mix = down[static_cast<size_t>(y)];
		for (int x = 0; x < width; ++x) {
			Light light{};
			for (size_t i = 0; i < mix.shares.size(); ++i) {
				const Light& part = lines[static_cast<size_t>(mix.first + static_cast<int>(i)) * width + x];
				for (size_t j = 0; j < 4; ++j) light[j] += mix.shares[i] * part[j];
			}
			// Such a cover would round to 0 anyway, and dividing by it could fail.
			if (light[3] < 0.5f) continue;
			auto whole = [&](float value) { return static_cast<uint8_t>(std::min(255.f, value / light[3] + 0.5f)); };
			result.at(x, y) = {whole(light[0]), whole(light[1]), whole(light[2]),
			                   static_cast<uint8_t>(std::min(255.f, light[3] + 0.5f))};
		}
	}
	return result;
}

} // namespace engine
