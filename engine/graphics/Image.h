#pragma once

#include "engine/base/Color.h"

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string_view>
#include <vector>

namespace engine {

/// A picture in memory, row by row from the top.
class Image {
public:
	Image() = default;
	/// A wholly transparent picture.
	Image(int width, int height)
	    : columns(width)
	    , rows(height)
	    , pixels(static_cast<size_t>(width) * height, Color{0, 0, 0, 0}) {}

	int width() const { return columns; }
	int height() const { return rows; }
	Color* data() { return pixels.data(); }
	const Color* data() const { return pixels.data(); }
	Color& at(int x, int y) { return pixels[static_cast<size_t>(y) * columns + x]; }
	const Color& at(int x, int y) const { return pixels[static_cast<size_t>(y) * columns + x]; }

	/// Reads a picture file's content (PNG, JPEG or SVG); an SVG is drawn at the given scale.
	static std::optional<Image> decode(std::string_view content, float scale = 1);
	bool savePng(const std::filesystem::path& file) const;

private:
	int columns = 0, rows = 0;
	std::vector<Color> pixels;
};

} // namespace engine
