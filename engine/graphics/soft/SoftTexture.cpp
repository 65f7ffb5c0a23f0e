#include "engine/graphics/soft/SoftTexture.h"

namespace engine {

SoftTexture::SoftTexture(const Image& image)
    : columns(std::max(1, image.width()))
    , rows(std::max(1, image.height()))
    , shown(image.size())
    , pixels(static_cast<size_t>(columns + 2) * static_cast<size_t>(rows + 2))
    , seen{columns, rows, 0, 0} {
	if (image.width() <= 0 || image.height() <= 0) return;
	for (int y = 0; y < rows; ++y) {
		uint32_t* to = pixels.data() + (y + 1) * stride() + 1;
		const Color* from = &image.at(0, y);
		int first = columns, end = 0;
		for (int x = 0; x < columns; ++x) {
			const Color c = from[x];
			if (c.a == 0) {
				covers = false;
				continue;
			}
			first = std::min(first, x);
			end = x + 1;
			covers = covers && c.a == 255;
			colourless = colourless && c.r == c.g && c.g == c.b;
			auto part = [&c](uint32_t color) { return (color * c.a + 127) / 255; };
			to[x] = uint32_t{c.a} << 24 | part(c.r) << 16 | part(c.g) << 8 | part(c.b);
		}
		to[-1] = to[0];
		to[columns] = to[columns - 1];
		if (first < end) seen = {std::min(seen.left, first), std::min(seen.top, y), std::max(seen.right, end), y + 1};
	}
	std::copy_n(row(0) - 1, stride(), pixels.begin());
	std::copy_n(row(rows - 1) - 1, stride(), pixels.end() - stride());
}

Ref<Texture> SoftTexture::grey() {
	if (colourless) return shared_from_this();
	if (greyed) return greyed;
	greyed = make<SoftTexture>(*this);
	for (uint32_t& pixel : greyed->pixels) {
		const uint32_t light = ((pixel >> 16 & 255) * 77 + (pixel >> 8 & 255) * 151 + (pixel & 255) * 28) >> 8;
		pixel = (pixel & 0xff000000) | light * 0x010101;
	}
	greyed->colourless = true;
	return greyed;
}

} // namespace engine
