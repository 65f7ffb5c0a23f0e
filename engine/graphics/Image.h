#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A picture in memory, row by row from the top. It knows how large it is shown, whatever number of pixels it has.
class Image {
public:
	Image() = default;
	/// A wholly transparent picture, shown at one pixel a design unit.
	Image(int width, int height)
	    : columns(width)
	    , rows(height)
	    , shown{static_cast<float>(width), static_cast<float>(height)}
	    , pixels(static_cast<size_t>(width) * static_cast<size_t>(height), Color{0, 0, 0, 0}) {}
	/// A wholly transparent picture for an area in design units, at several pixels a unit.
	Image(Size size, float pixelsPerUnit);

	int width() const { return columns; }
	int height() const { return rows; }
	/// The size in design units.
	Size size() const { return shown; }
	void setSize(Size size) { shown = size; }
	Color* data() { return pixels.data(); }
	const Color* data() const { return pixels.data(); }
	Color& at(int x, int y) { return pixels[static_cast<size_t>(y) * static_cast<size_t>(columns) + x]; }
	const Color& at(int x, int y) const { return pixels[static_cast<size_t>(y) * static_cast<size_t>(columns) + x]; }

	/// The same picture at another number of pixels, without steps or loss of thin lines.
	Image scaled(int width, int height) const;

	/// Reads a picture file's content (PNG, JPEG or SVG); an SVG is drawn at the given number of pixels a unit.
	static std::optional<Image> decode(std::string_view content, float pixelsPerUnit = 1);
	bool savePng(const std::string& file) const;

private:
	int columns = 0, rows = 0;
	Size shown;
	std::vector<Color> pixels;
};

} // namespace engine
