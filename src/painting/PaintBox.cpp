#include "painting/PaintBox.h"

#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Fonts.h"

#include <charconv>
#include <fmt/format.h>
#include <span>

using namespace engine;

namespace mirevale {

namespace {

/// Drawings that serve as signs are as sharp as emoji.
constexpr int signWidth = 128;
/// What creatures wear need not be sharper than this.
constexpr int largestPiece = 250;
/// Four megabytes, in each thread that paints.
constexpr int mostPixels = 1'000'000;

/// How grey a colour is, from 0 for any strong colour to 1.
float greyness(Color color) {
	auto [least, most] = std::minmax({color.r, color.g, color.b});
	return std::clamp(1.5f - static_cast<float>(most - least) / 24, 0.f, 1.f);
}

/// Black stays black, white stays nearly white, and all between takes the tint.
Color inShadesOf(Color tint, Color color) {
	float light = static_cast<float>(3 * color.r + 6 * color.g + color.b) / 2550;
	Color shade = light < 0.5f ? Color{0, 0, 0}.toward(tint, 0.25f + 1.5f * light)
	                           : tint.toward({255, 255, 255}, (light - 0.5f) / 0.62f);
	return color.toward(shade, 0.85f).withAlpha(color.a);
}

/// The width that an SVG document begins with; 0 for all other files.
float namedWidth(std::string_view content) {
	const size_t place = content.substr(0, 300).find(" width=\"");
	float width = 0;
	if (place != content.npos) std::from_chars(content.data() + place + 8, content.data() + content.size(), width);
	return width;
}

} // namespace

const Image& PaintBox::drawing(const std::string& path, int width) {
	auto [place, fresh] = drawings.try_emplace({path, width});
	if (!fresh) return place->second;
	auto content = the<Files>().read(path);
	if (!content) return place->second;
	const float natural = namedWidth(*content);
	auto drawn = Image::decode(*content, natural > 0 ? static_cast<float>(width) / natural : 1);
	if (drawn) place->second = std::move(*drawn);
	return place->second;
}

const Image& PaintBox::part(const std::string& name, int width) {
	return drawing("icon/figure/" + name + ".svg", width);
}

const Image& PaintBox::piece(const std::string& emojiOrPath, int width, std::optional<Color> tint) {
	// A few widths serve all sizes, so that the box stays small.
	int step = 24;
	while (step < width && step < largestPiece) step += step / 2;
	const bool isPath = emojiOrPath.find('/') != std::string::npos;
	if (isPath && !tint) return drawing(emojiOrPath, step);
	auto [place, fresh] = drawings.try_emplace(
	    {tint ? fmt::format("{} {} {} {}", emojiOrPath, tint->r, tint->g, tint->b) : emojiOrPath, isPath ? step : 0});
	if (!fresh) return place->second;
	place->second = isPath ? drawing(emojiOrPath, step) : the<Fonts>().emoji(emojiOrPath);
	if (tint)
		for (Color& color :
		     std::span(place->second.data(), static_cast<size_t>(place->second.width() * place->second.height())))
			color = inShadesOf(*tint, color);
	return place->second;
}

Image PaintBox::sign(const std::string& emojiOrPath, std::optional<Color> tint) {
	bool isPath = emojiOrPath.find('/') != std::string::npos;
	Image image = isPath ? drawing(emojiOrPath, signWidth) : the<Fonts>().emoji(emojiOrPath);
	if (tint) {
		// Gold and wood on what pets wear keep their colours.
		bool isGear = emojiOrPath.starts_with("icon/gear/");
		std::transform(image.data(), image.data() + image.width() * image.height(), image.data(), [&](Color color) {
			Color tinted = inShadesOf(*tint, color);
			return isGear ? color.toward(tinted, greyness(color)) : tinted;
		});
	}
	return image;
}

void PaintBox::place(Canvas& canvas, const Image& piece, const Rect& target, float edge) {
	// Both layers need the piece at the same size.
	float pixelsPerUnit = static_cast<float>(canvas.result().width()) / canvas.all().width;
	int width = static_cast<int>(std::lround(target.width * pixelsPerUnit));
	int height = static_cast<int>(std::lround(target.height * pixelsPerUnit));
	if (width <= 0 || height <= 0 || piece.width() == 0 || piece.height() == 0) return;
	const Image fitted = piece.scaled(width, height);
	Brush outer, inner;
	outer.outline = edge * 1.5f;
	outer.outlineColor = lightEdge;
	outer.shadow = edge * 1.8f;
	inner.outline = edge;
	inner.outlineColor = ink;
	canvas.image(fitted, target, outer);
	canvas.image(fitted, target, inner);
}

Rect PaintBox::around(Vec2 middle, float size, const Image& piece) {
	auto width = static_cast<float>(piece.width()), height = static_cast<float>(piece.height());
	float factor = size / std::max({width, height, 1.f});
	return {middle.x - width * factor / 2, middle.y - height * factor / 2, width * factor, height * factor};
}

void PaintBox::tidy() {
	int pixels = 0;
	for (const auto& [name, image] : drawings) pixels += image.width() * image.height();
	if (pixels > mostPixels) drawings.clear();
}

void PaintBox::shade(Canvas& canvas) {
	Brush inside;
	inside.inside = true;
	canvas.image(part("shade", 50), canvas.all(), inside);
}

} // namespace mirevale
