#include "engine/graphics/Canvas.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Fonts.h"
#include "engine/graphics/Mask.h"
#include "engine/graphics/Pictures.h"

#include <numbers>

namespace engine {

namespace {

/// The largest rectangle of a size's proportions in the middle of another one.
Rect fit(Size size, const Rect& around) {
	float factor = std::min(around.width / size.width, around.height / size.height);
	Size fitted = size * factor;
	return {around.x + (around.width - fitted.width) / 2, around.y + (around.height - fitted.height) / 2, fitted.width,
	        fitted.height};
}

void mixOver(Color& below, Color above) {
	if (above.a == 0) return;
	int keep = below.a * (255 - above.a) / 255;
	int sum = above.a + keep;
	auto part = [&](int over, int under) { return static_cast<uint8_t>((over * above.a + under * keep) / sum); };
	below = {part(above.r, below.r), part(above.g, below.g), part(above.b, below.b), static_cast<uint8_t>(sum)};
}

/// The colour between four pixels; nothing lies outside the image.
Color sample(const Image& image, float x, float y) {
	float left = std::floor(x), top = std::floor(y);
	float sum[4] = {};
	for (int dy = 0; dy < 2; ++dy) {
		for (int dx = 0; dx < 2; ++dx) {
			int px = static_cast<int>(left) + dx, py = static_cast<int>(top) + dy;
			if (px < 0 || py < 0 || px >= image.width() || py >= image.height()) continue;
			float share = (dx ? x - left : 1 - x + left) * (dy ? y - top : 1 - y + top);
			Color c = image.at(px, py);
			float cover = share * c.a;
			sum[0] += cover * c.r;
			sum[1] += cover * c.g;
			sum[2] += cover * c.b;
			sum[3] += cover;
		}
	}
	if (sum[3] < 0.5f) return {0, 0, 0, 0};
	auto whole = [&](float value) { return static_cast<uint8_t>(value / sum[3] + 0.5f); };
	return {whole(sum[0]), whole(sum[1]), whole(sum[2]), static_cast<uint8_t>(sum[3] + 0.5f)};
}

} // namespace

Canvas::Canvas(Size size, float newPixelsPerUnit)
    : area(size, newPixelsPerUnit)
    , pixelsPerUnit(newPixelsPerUnit) {}

void Canvas::image(const Image& piece, const Rect& target, const Brush& brush) {
	int width = static_cast<int>(std::lround(target.width * pixelsPerUnit));
	int height = static_cast<int>(std::lround(target.height * pixelsPerUnit));
	if (width <= 0 || height <= 0 || piece.width() == 0 || piece.height() == 0) return;
	Image fitted = width == piece.width() && height == piece.height() ? piece : piece.scaled(width, height);

	Image layer(area.width(), area.height());
	Vec2 middle{(target.x + target.width / 2) * pixelsPerUnit,
	            static_cast<float>(area.height()) - (target.y + target.height / 2) * pixelsPerUnit};
	if (brush.degrees == 0) {
		int left = static_cast<int>(std::lround(middle.x - static_cast<float>(width) / 2));
		int top = static_cast<int>(std::lround(middle.y - static_cast<float>(height) / 2));
		for (int y = std::max(0, -top); y < std::min(height, layer.height() - top); ++y)
			for (int x = std::max(0, -left); x < std::min(width, layer.width() - left); ++x)
				layer.at(left + x, top + y) = fitted.at(brush.mirrored ? width - 1 - x : x, y);
	} else {
		float turn = brush.degrees * std::numbers::pi_v<float> / 180;
		float cosine = std::cos(turn), sine = std::sin(turn);
		for (int y = 0; y < layer.height(); ++y) {
			for (int x = 0; x < layer.width(); ++x) {
				float dx = static_cast<float>(x) + 0.5f - middle.x, dy = static_cast<float>(y) + 0.5f - middle.y;
				float across = cosine * dx + sine * dy, down = cosine * dy - sine * dx;
				layer.at(x, y) =
				    sample(fitted, (brush.mirrored ? -across : across) + static_cast<float>(width) / 2 - 0.5f,
				           down + static_cast<float>(height) / 2 - 0.5f);
			}
		}
	}
	paint(layer, brush);
}

void Canvas::paint(const Image& layer, const Brush& brush) {
	auto put = [&](const Image& over, int shiftDown, Color tint) {
		for (int y = std::max(0, shiftDown); y < area.height(); ++y) {
			for (int x = 0; x < area.width(); ++x) {
				Color& below = area.at(x, y);
				Color above = over.at(x, y - shiftDown).times(tint);
				uint8_t before = below.a;
				if (brush.inside) above.a = static_cast<uint8_t>(above.a * before / 255);
				mixOver(below, above);
				if (brush.inside) below.a = before;
			}
		}
	};
	if (brush.outline > 0 || brush.shadow > 0) {
		Mask shape(layer, 0);
		if (brush.outline > 0) shape.grow(brush.outline * pixelsPerUnit);
		if (brush.shadow > 0) {
			Mask soft = shape;
			soft.blur(brush.shadow * pixelsPerUnit);
			put(soft.colored(brush.shadowColor), static_cast<int>(std::lround(brush.shadow * pixelsPerUnit)), {});
		}
		if (brush.outline > 0) put(shape.colored(brush.outlineColor), 0, {});
	}
	put(layer, 0, brush.tint);
}

void Canvas::svg(std::string_view document, const Rect& target, const Brush& brush) {
	// Drawn at just the pixels that it takes here.
	auto drawn = Image::decode(document, pixelsPerUnit);
	if (drawn && std::abs(target.width - drawn->size().width) > 0.5f)
		drawn = Image::decode(document, pixelsPerUnit * target.width / drawn->size().width);
	if (drawn) image(*drawn, target, brush);
}

bool Canvas::picture(std::string_view path, const Rect& target, const Brush& brush) {
	auto& pictures = the<Pictures>();
	auto drawn = pictures.image(path, pixelsPerUnit);
	if (!drawn) return false;
	Rect fitted = fit(drawn->size(), target);
	float factor = fitted.width / drawn->size().width;
	if (std::abs(factor - 1) > 0.02f) drawn = pictures.image(path, pixelsPerUnit * factor);
	if (drawn) image(*drawn, fitted, brush);
	return true;
}

void Canvas::emoji(std::string_view sign, const Rect& target, const Brush& brush) {
	auto& fonts = the<Fonts>();
	TextStyle style;
	style.size = target.height;
	for (const Fonts::Letter& letter : fonts.letters(sign, style)) {
		Image drawn = fonts.draw(letter, style, Fonts::Layer::Body, pixelsPerUnit).image;
		if (drawn.width() > 0) return image(drawn, fit(drawn.size(), target), brush);
	}
}

void Canvas::text(std::string_view line, Vec2 middle, const TextStyle& style, const Brush& brush) {
	auto& fonts = the<Fonts>();
	auto letters = fonts.letters(line, style);
	float width = 0;
	for (const Fonts::Letter& letter : letters) width += letter.advance;
	Image layer(area.width(), area.height());
	for (auto part : {Fonts::Layer::Glow, Fonts::Layer::Outline, Fonts::Layer::Body}) {
		if (part == Fonts::Layer::Glow && style.glow.a == 0) continue;
		if (part == Fonts::Layer::Outline && style.outline <= 0) continue;
		float x = middle.x - width / 2, baseLine = middle.y - 0.38f * style.size;
		for (const Fonts::Letter& letter : letters) {
			auto drawing = fonts.draw(letter, style, part, pixelsPerUnit);
			Color color = part == Fonts::Layer::Glow         ? style.glow
			              : part == Fonts::Layer::Outline    ? style.outlineColor
			              : letter.emoji || style.lowerColor ? Color{}
			                                                 : style.color;
			int left = static_cast<int>(std::lround((x + drawing.corner.x) * pixelsPerUnit));
			int bottom = static_cast<int>(std::lround((baseLine + drawing.corner.y) * pixelsPerUnit));
			int top = area.height() - bottom - drawing.image.height();
			for (int py = std::max(0, -top); py < std::min(drawing.image.height(), layer.height() - top); ++py)
				for (int px = std::max(0, -left); px < std::min(drawing.image.width(), layer.width() - left); ++px)
					mixOver(layer.at(left + px, top + py), drawing.image.at(px, py).times(color));
			x += letter.advance;
		}
	}
	paint(layer, brush);
}

} // namespace engine
