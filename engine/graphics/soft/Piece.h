#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/graphics/soft/PixelRect.h"
#include "engine/graphics/soft/PixelRows.h"
#include "engine/graphics/soft/SoftTexture.h"

namespace engine {

class StretchedCopies;

/// The pixels of a finished picture, row by row from the top.
struct PixelArea {
	uint32_t* pixels;
	int width, height;
	uint32_t* row(int y) const { return pixels + static_cast<ptrdiff_t>(y) * width; }
};

/// One rectangle of a picture, filled with a piece of a texture or with a plain colour. Each of its pixels is found by
/// itself, so that it looks the same whichever part of it is drawn.
class Piece {
public:
	/// Where its upper left, upper right and lower left corner lie in the picture.
	struct Corners {
		Vec2 first, right, below;
	};

	/// With a texture, `source` is the piece of it that is shown, in its pixels, y down. Nothing is drawn outside of
	/// `clip`.
	Piece(Ref<const SoftTexture> texture, const Rect& source, const Corners& corners, const PixelRect& clip,
	      Color color, bool additive);

	bool operator==(const Piece&) const = default;
	/// All that it can change.
	const PixelRect& bounds() const { return seen; }
	/// Whether nothing below it shows there.
	bool hides(const PixelRect& area) const { return covers && seen.contains(area); }
	/// Draws the part of it that lies in an area.
	void draw(const PixelArea& picture, const PixelRect& area, StretchedCopies& copies) const;

private:
	friend StretchedCopies;

	/// The place of the texture that is shown at a place, counted from the piece's upper left corner.
	Vec2 toSource(float x, float y) const { return start + perColumn * x + perRow * y; }
	/// Finds the pixels of a row that lie in a turned piece.
	void narrow(int y, int& left, int& right) const;
	/// What its texture shows between its pixels.
	pixels::Samples samples() const;

	Ref<const SoftTexture> texture;
	Color color;
	bool additive, turned, covers = false;
	/// Its pixels are those of the texture, which aren't stretched.
	bool copied = false;
	/// Which place of the texture its upper left corner shows, and how far it is on for each pixel to the right and
	/// down. A plain colour reaches from 0 to 1.
	Vec2 start, perColumn, perRow;
	Rect source;
	/// The pixels that it covers, and those that are drawn.
	PixelRect whole, seen;
};

} // namespace engine
