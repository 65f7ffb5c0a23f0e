#pragma once

#include "engine/graphics/Image.h"
#include "engine/graphics/Texture.h"
#include "engine/graphics/soft/PixelRect.h"

#include <vector>

namespace engine {

/// A texture in memory, its pixels as PixelRows.h wants them. Its edge is repeated once around it, so that colours can
/// be read between any of its pixels.
class SoftTexture final : public Texture, public std::enable_shared_from_this<SoftTexture> {
public:
	explicit SoftTexture(const Image& image);

	Size size() const override { return shown; }
	Ref<Texture> grey() override;

	int width() const { return columns; }
	int height() const { return rows; }
	/// The pixels of a row, from -1 to the height, each from -1 to the width.
	const uint32_t* row(int y) const { return pixels.data() + (y + 1) * stride() + 1; }
	ptrdiff_t stride() const { return columns + 2; }
	/// Nothing can be seen outside of it.
	const PixelRect& visible() const { return seen; }
	/// Hides everything below it.
	bool opaque() const { return covers; }

private:
	int columns, rows;
	Size shown;
	std::vector<uint32_t> pixels;
	PixelRect seen;
	bool covers = true, colourless = true;
	Ref<SoftTexture> greyed;
};

} // namespace engine
