#pragma once

#include "engine/graphics/Image.h"
#include "engine/graphics/TextStyle.h"

#include <string_view>

namespace engine {

/// How a piece of a picture is painted.
struct Brush {
	/// Multiplied with the piece's colours; its opacity counts too.
	Color tint;
	bool mirrored = false;
	/// Turned about its middle, clockwise.
	float degrees = 0;
	/// An edge of this width around the piece.
	float outline = 0;
	Color outlineColor{0, 0, 0};
	/// A soft shadow that falls this far down.
	float shadow = 0;
	Color shadowColor{0, 0, 0, 150};
	/// Paints only where something is painted already: a head in its round frame.
	bool inside = false;
};

/// Paints a picture piece by piece, for pictures that are made by rules: a tile as SVG, an emoji or another picture on
/// it, a number in the corner. Places are design units from the lower left corner, y up.
class Canvas {
public:
	/// A transparent area; the number of pixels a unit is what the renderer asks the painter for.
	Canvas(Size size, float pixelsPerUnit);

	/// An SVG document, stretched over a rectangle or the whole area.
	void svg(std::string_view document, const Rect& target, const Brush& brush = {});
	void svg(std::string_view document, const Brush& brush = {}) { svg(document, all(), brush); }
	/// Another picture by its path, as large as fits into the rectangle. Returns whether there is one.
	bool picture(std::string_view path, const Rect& target, const Brush& brush = {});
	/// An emoji without its empty edges, as large as fits into the rectangle.
	void emoji(std::string_view sign, const Rect& target, const Brush& brush = {});
	/// One line of text around a point.
	void text(std::string_view line, Vec2 middle, const TextStyle& style, const Brush& brush = {});
	/// Any image, stretched over a rectangle.
	void image(const Image& piece, const Rect& target, const Brush& brush = {});

	Rect all() const { return {0, 0, area.size().width, area.size().height}; }
	const Image& result() const { return area; }

private:
	/// Paints a layer whose upper left corner lies at these pixels.
	void paint(const Image& layer, int left, int top, const Brush& brush);

	Image area;
	float pixelsPerUnit;
};

} // namespace engine
