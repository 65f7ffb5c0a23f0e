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
	if (above.a == 255 || below.a == 0) {
		below = above;
		return;
	}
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
	Vec2 middle{(target.x + target.width / 2) * pixelsPerUnit,
	            static_cast<float>(area.height()) - (target.y + target.height / 2) * pixelsPerUnit};

	if (brush.mirrored)
		for (int y = 0; y < height; ++y) std::reverse(&fitted.at(0, y), &fitted.at(0, y) + width);
	if (brush.degrees != 0) {
		float turn = brush.degrees * std::numbers::pi_v<float> / 180;
		float cosine = std::cos(turn), sine = std::sin(turn);
		auto across = static_cast<float>(width), down = static_cast<float>(height);
		Image turned(static_cast<int>(std::ceil(std::abs(across * cosine) + std::abs(down * sine))),
		             static_cast<int>(std::ceil(std::abs(across * sine) + std::abs(down * cosine))));
		for (int y = 0; y < turned.height(); ++y) {
			for (int x = 0; x < turned.width(); ++x) {
				float dx = static_cast<float>(x) + 0.5f - static_cast<float>(turned.width()) / 2;
				float dy = static_cast<float>(y) + 0.5f - static_cast<float>(turned.height()) / 2;
				turned.at(x, y) = sample(fitted, cosine * dx + sine * dy + across / 2 - 0.5f,
				                         cosine * dy - sine * dx + down / 2 - 0.5f);
			}
		}
		fitted = std::move(turned);
	}
	paint(fitted, static_cast<int>(std::lround(middle.x - static_cast<float>(fitted.width()) / 2)),
	      static_cast<int>(std::lround(middle.y - static_cast<float>(fitted.height()) / 2)), brush);
}

void Canvas::paint(const Image& layer, int left, int top, const Brush& brush) {
	auto put = [&](const Image& over, int x0, int y0, Color tint) {
		const bool isTinted = tint != Color();
		for (int y = std::max(0, -y0); y < std::min(over.height(), area.height() - y0); ++y) {
			for (int x = std::max(0, -x0); x < std::min(over.width(), area.width() - x0); ++x) {
				Color above = over.at(x, y);
				if (above.a == 0) continue;
				Color& below = area.at(x0 + x, y0 + y);
				if (isTinted) above = above.times(tint);
				uint8_t before = below.a;
				if (brush.inside) above.a = static_cast<uint8_t>(above.a * before / 255);
				mixOver(below, above);
				if (brush.inside) below.a = before;
			}
		}
	};
	if (brush.outline > 0 || brush.shadow > 0) {
		float edge = brush.outline * pixelsPerUnit, shadow = brush.shadow * pixelsPerUnit;
		Mask shape(layer, static_cast<int>(std::ceil(edge + 1.5f * shadow)) + 2);
		int x0 = left - shape.margin(), y0 = top - shape.margin();
		if (brush.outline > 0) shape.grow(edge);
		if (brush.shadow > 0) {
			Mask soft = shape;
			soft.blur(shadow);
			put(soft.colored(brush.shadowColor), x0, y0 + static_cast<int>(std::lround(shadow)), {});
		}
		if (brush.outline > 0) put(shape.colored(brush.outlineColor), x0, y0, {});
	}
	put(layer, left, top, brush.tint);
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
	Image drawn = the<Fonts>().emoji(sign);
	if (drawn.width() > 0) image(drawn, fit(drawn.size(), target), brush);
}

void Canvas::text(std::string_view line, Vec2 middle, const TextStyle& style, const Brush& brush) {
	auto& fonts = the<Fonts>();
	auto letters = fonts.letters(line, style);
	float width = 0;
	for (const Fonts::Letter& letter : letters) width += letter.advance;
	// The line with room for slants, outlines and light on all sides.
	float room = style.size + style.outline;
	auto pixels = [&](float units) { return static_cast<int>(std::lround(units * pixelsPerUnit)); };
	Image layer(pixels(width + 2 * room), pixels(2 * room));
	int layerLeft = pixels(middle.x - width / 2 - room), layerTop = area.height() - pixels(middle.y + room);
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
			int left = pixels(x + drawing.corner.x) - layerLeft;
			int top = area.height() - pixels(baseLine + drawing.corner.y) - drawing.image.height() - layerTop;
			for (int py = std::max(0, -top); py < std::min(drawing.image.height(), layer.height() - top); ++py)
				for (int px = std::max(0, -left); px < std::min(drawing.image.width(), layer.width() - left); ++px)
					mixOver(layer.at(left + px, top + py), drawing.image.at(px, py).times(color));
			x += letter.advance;
		}
	}
	paint(layer, layerLeft, layerTop, brush);
}

} // namespace engine
