#include "painting/enlarge.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

using namespace engine;

namespace mirevale {

namespace {

/// Colours that are weighed by how much they cover.
using Light = std::array<float, 4>;

struct Field {
	int width, height;
	std::vector<Light> lights;
	Light& at(int x, int y) { return lights[static_cast<size_t>(y) * static_cast<size_t>(width) + x]; }
	const Light& at(int x, int y) const { return lights[static_cast<size_t>(y) * static_cast<size_t>(width) + x]; }
};

Field fieldOf(const Image& image) {
	Field field{image.width(), image.height(), {}};
	field.lights.reserve(static_cast<size_t>(field.width) * static_cast<size_t>(field.height));
	const Color* color = image.data();
	for (int i = field.width * field.height; i > 0; --i, ++color) {
		float cover = color->a / 255.f;
		field.lights.push_back({color->r * cover, color->g * cover, color->b * cover, static_cast<float>(color->a)});
	}
	return field;
}

/// The least and the greatest light around each pixel.
struct Bounds {
	Field low, high;
};
Bounds boundsOf(const Field& field) {
	Bounds bounds{field, field};
	for (int y = 0; y < field.height; ++y)
		for (int x = 0; x < field.width; ++x) {
			Light &low = bounds.low.at(x, y), &high = bounds.high.at(x, y);
			for (int j = std::max(0, y - 1); j <= std::min(field.height - 1, y + 1); ++j)
				for (int i = std::max(0, x - 1); i <= std::min(field.width - 1, x + 1); ++i)
					for (size_t part = 0; part < 4; ++part) {
						low[part] = std::min(low[part], field.at(i, j)[part]);
						high[part] = std::max(high[part], field.at(i, j)[part]);
					}
		}
	return bounds;
}

/// Where a pixel of a larger picture lies between two of the field.
struct Place {
	int first, second;
	float share;
};
std::vector<Place> placesOf(int from, int to) {
	std::vector<Place> places;
	for (int i = 0; i < to; ++i) {
		float place = (static_cast<float>(i) + 0.5f) * static_cast<float>(from) / static_cast<float>(to) - 0.5f;
		int first = static_cast<int>(std::floor(place));
		places.push_back(
		    {std::clamp(first, 0, from - 1), std::clamp(first + 1, 0, from - 1), place - static_cast<float>(first)});
	}
	return places;
}

Light between(const Field& field, const Place& x, const Place& y) {
	const Light &a = field.at(x.first, y.first), &b = field.at(x.second, y.first), &c = field.at(x.first, y.second),
	            &d = field.at(x.second, y.second);
	Light light;
	for (size_t i = 0; i < 4; ++i) {
		float upper = a[i] + (b[i] - a[i]) * x.share, lower = c[i] + (d[i] - c[i]) * x.share;
		light[i] = upper + (lower - upper) * y.share;
	}
	return light;
}

/// The shares of four pixels in a row for a place between the middle two: a curve without corners.
std::array<float, 4> smooth(float t) {
	float rest = 1 - t;
	return {rest * rest * rest / 6, (4 - 6 * t * t + 3 * t * t * t) / 6,
	        (4 - 6 * rest * rest + 3 * rest * rest * rest) / 6, t * t * t / 6};
}

Field stretched(const Field& field, int width, int height) {
	auto along = [](int from, int to, int i) {
		float place = (static_cast<float>(i) + 0.5f) * static_cast<float>(from) / static_cast<float>(to) - 0.5f;
		int first = static_cast<int>(std::floor(place));
		return std::pair(first - 1, smooth(place - static_cast<float>(first)));
	};
	Field lines{width, field.height,
	            std::vector<Light>(static_cast<size_t>(width) * static_cast<size_t>(field.height))};
	for (int x = 0; x < width; ++x) {
		auto [first, shares] = along(field.width, width, x);
		for (int y = 0; y < field.height; ++y)
			for (int i = 0; i < 4; ++i)
				for (size_t part = 0; part < 4; ++part)
					lines.at(x, y)[part] +=
					    shares[static_cast<size_t>(i)] * field.at(std::clamp(first + i, 0, field.width - 1), y)[part];
	}
	Field result{width, height, std::vector<Light>(static_cast<size_t>(width) * static_cast<size_t>(height))};
	for (int y = 0; y < height; ++y) {
		auto [first, shares] = along(field.height, height, y);
		for (int i = 0; i < 4; ++i)
			for (int x = 0; x < width; ++x)
				for (size_t part = 0; part < 4; ++part)
					result.at(x, y)[part] +=
					    shares[static_cast<size_t>(i)] * lines.at(x, std::clamp(first + i, 0, field.height - 1))[part];
	}
	return result;
}

} // namespace

Image enlarge(const Image& drawing, int width, int height) {
	if (drawing.width() < 2 || drawing.height() < 2 || width <= drawing.width() || height <= drawing.height())
		return drawing.scaled(width, height);
	// The smooth picture has lost its edges, but not their course: where it lies between the darkest and the brightest
	// light nearby, it is pushed to the nearer one.
	Field source = fieldOf(drawing), soft = stretched(source, width, height);
	Bounds bounds = boundsOf(source);
	auto across = placesOf(source.width, width), down = placesOf(source.height, height);

	constexpr float steepness = 2.4f;
	Image result(width, height);
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x) {
			Light light = soft.at(x, y);
			const Place &column = across[static_cast<size_t>(x)], &row = down[static_cast<size_t>(y)];
			Light low = between(bounds.low, column, row), high = between(bounds.high, column, row);
			for (size_t i = 0; i < 4; ++i) {
				float least = low[i], room = high[i] - least;
				if (room < 1) continue;
				float share = (light[i] - least) / room;
				light[i] = least + room * std::clamp((share - 0.5f) * steepness + 0.5f, 0.f, 1.f);
			}
			if (light[3] < 0.5f) continue;
			auto whole = [&](float value) {
				return static_cast<uint8_t>(std::clamp(value * 255 / light[3] + 0.5f, 0.f, 255.f));
			};
			result.at(x, y) = {whole(light[0]), whole(light[1]), whole(light[2]),
			                   static_cast<uint8_t>(std::min(255.f, light[3] + 0.5f))};
		}
	return result;
}

} // namespace mirevale
