#include "painting/PicturePainter.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Fonts.h"
#include "engine/graphics/Pictures.h"
#include "painting/title_lang.h"

using namespace engine;

namespace mirevale {

namespace {

constexpr Color white, ink{26, 35, 64};
constexpr Size titleSize{150, 36};

TextStyle lettering(float size, Color tint) {
	TextStyle style;
	style.size = size;
	style.bold = true;
	style.color = tint.toward(white, 0.75f);
	style.lowerColor = tint;
	style.outline = std::max(2.f, size / 16);
	style.outlineColor = ink;
	if (size >= 60) {
		style.weight = 0.03f;
		style.slant = 0.1f;
		style.glow = tint.withAlpha(170);
	}
	return style;
}

TextStyle wordStyle(const Config::PictureRule& rule) {
	return lettering(static_cast<float>(rule.size), rule.tint.value_or(white));
}

float widthOf(std::string_view text, const TextStyle& style) {
	float width = 0;
	for (const Fonts::Letter& letter : the<Fonts>().letters(text, style)) width += letter.advance;
	return width;
}

/// Room for the words with their shadow and glow.
Size wordsSize(const Config::PictureRule& rule) {
	auto size = static_cast<float>(rule.size);
	return {widthOf(rule.sign, wordStyle(rule)) + size * 0.7f, size * 1.6f};
}

} // namespace

void PicturePainter::install() { the<Pictures>().addPainter(std::make_unique<PicturePainter>); }

std::optional<Size> PicturePainter::size(std::string_view path) {
	const auto rule = the<Config::PictureRules>().find(path);
	if (!rule) return std::nullopt;
	if (rule->kind == "creatures")
		return path.starts_with("icon/head/") ? CreaturePainter::figureSize : CreaturePainter::portraitSize;
	if (rule->kind == "titles") return titleSize;
	auto size = static_cast<float>(rule->size);
	return rule->kind == "words" ? wordsSize(*rule) : Size{size, size};
}

std::optional<Image> PicturePainter::paint(std::string_view path, float pixelsPerUnit) {
	const auto rule = the<Config::PictureRules>().find(path);
	if (!rule) return std::nullopt;
	box.tidy();
	if (rule->kind == "creatures") {
		if (path.starts_with("icon/head/")) return creatures.figure(*rule, pixelsPerUnit);
		if (path.starts_with("icon/shadow/")) return creatures.silhouette(*rule, pixelsPerUnit);
		return creatures.portrait(*rule, pixelsPerUnit);
	}
	if (rule->kind == "titles") return title(*rule, pixelsPerUnit);
	if (rule->kind == "words") return words(*rule, pixelsPerUnit);
	return sign(*rule, pixelsPerUnit);
}

Image PicturePainter::sign(const Config::PictureRule& rule, float pixelsPerUnit) {
	auto size = static_cast<float>(rule.size);
	Canvas canvas({size, size}, pixelsPerUnit);
	if (!rule.ground.empty()) {
		std::string name = rule.ground;
		if (size_t place = name.find("{digit}"); place != std::string::npos)
			name.replace(place, 7, std::to_string(rule.id).substr(0, 1));
		canvas.image(rule.tint ? box.sign("icon/figure/" + name + ".svg", rule.tint)
		                       : box.part(name, canvas.result().width()),
		             canvas.all());
	}
	float share = size * static_cast<float>(rule.share) / 100, edge = 0.7f + size * 0.009f;
	const float captionHeight = rule.caption.empty() ? 0 : std::max(20.f, size * 0.18f);
	// On a ground the caption lies over the sign, otherwise below it.
	const Vec2 middle{size / 2, (size + (rule.ground.empty() ? captionHeight * 1.15f : 0)) / 2};
	Image thing = box.sign(rule.sign, rule.ground.empty() ? rule.tint : std::nullopt);
	// With a companion both move apart, so that the pair lies in the middle.
	float apart = rule.small.empty() ? 0 : share * 0.06f;
	PaintBox::place(canvas, thing, PaintBox::around(middle + Vec2{-apart, apart}, share - apart, thing), edge);
	if (!rule.small.empty()) {
		Image small = box.sign(rule.small);
		PaintBox::place(canvas, small,
		                PaintBox::around(middle + Vec2{share * 0.3f, -share * 0.3f}, share * 0.5f, small), edge);
	}
	if (captionHeight > 0) {
		constexpr Color cream{255, 238, 190};
		constexpr float outlines = 5;
		const float width = widthOf(rule.caption, lettering(captionHeight, cream));
		const float fitting = std::min(1.f, (size - outlines) / width);
		canvas.text(rule.caption, {size / 2, captionHeight * 0.62f}, lettering(captionHeight * fitting, cream));
	}
	return canvas.result();
}

Image PicturePainter::title(const Config::PictureRule& rule, float pixelsPerUnit) {
	// Screens show titles up to twice as large.
	Canvas canvas(titleSize, pixelsPerUnit * 2);
	Color tint = rule.tint.value_or(white);
	canvas.image(box.sign("icon/figure/title.svg", tint), canvas.all());
	Image sign = box.sign(rule.sign);
	PaintBox::place(canvas, sign, PaintBox::around({21, 18}, 24, sign), 1.2f);
	canvas.text(title_lang.list("name")[rule.id], {85, 18}, lettering(20, tint));
	return canvas.result();
}

Image PicturePainter::words(const Config::PictureRule& rule, float pixelsPerUnit) {
	Canvas canvas(wordsSize(rule), pixelsPerUnit);
	Brush brush;
	brush.shadow = static_cast<float>(rule.size) / 20;
	canvas.text(rule.sign, {canvas.all().width / 2, canvas.all().height / 2}, wordStyle(rule), brush);
	return canvas.result();
}

} // namespace mirevale
