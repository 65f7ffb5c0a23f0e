#include "common/CreaturePainter.h"

#include "common/enlarge.h"
#include "config/Elves.h"
#include "engine/base/Singletons.h"

#include <fmt/format.h>

using namespace engine;

namespace mirevale {

namespace {

/// The element that colours a creature's surroundings; 0 for guardians, who belong to none.
int elementOf(int id) {
	const Config::ElvesRow* pet = Config::Elves.find(id);
	return pet ? std::clamp(pet->fate_type, 1, 5) : 0;
}

/// What a crown takes of its wearer's size.
constexpr float crownShare = 0.27f;
/// Grounds of portraits besides those of the five elements.
constexpr int mist = 0, dawn = 6;

/// The mean colour of a creature.
Color meanColor(const Image& image) {
	int red = 0, green = 0, blue = 0, count = 0;
	// A few points of each line tell enough.
	for (int y = 0; y < image.height(); y += 3) {
		for (int x = 0; x < image.width(); x += 3) {
			Color color = image.at(x, y);
			if (color.a < 128) continue;
			red += color.r, green += color.g, blue += color.b;
			++count;
		}
	}
	count = std::max(1, count);
	auto mean = [&](int sum) { return static_cast<uint8_t>(sum / count); };
	return {mean(red), mean(green), mean(blue)};
}

bool isPale(Color color) { return 3 * color.r + 6 * color.g + color.b > 1650; }

bool areAlike(Color one, Color other) { return std::hypot(one.r - other.r, one.g - other.g, one.b - other.b) < 90; }

/// The highest point of a picture, in the middle of what is highest, from the upper left corner.
Vec2 summit(const Image& image) {
	auto covers = [&](int x, int y) { return image.at(x, y).a > 128; };
	int top = 0, count = 0;
	float sum = 0;
	for (int y = 0; y < image.height() && (count == 0 || y < top + image.height() / 16); ++y) {
		for (int x = 0; x < image.width(); ++x) {
			if (!covers(x, y)) continue;
			if (count++ == 0) top = y;
			sum += static_cast<float>(x);
		}
	}
	if (count == 0) return {};
	int x = static_cast<int>(sum / static_cast<float>(count)), y = top;
	while (y < image.height() - 1 && !covers(x, y)) ++y;
	return {static_cast<float>(x), static_cast<float>(y)};
}

} // namespace

CreaturePainter::Body CreaturePainter::body(const Config::PictureRule& rule, float size, float pixelsPerUnit) {
	const Config::EmojiNature nature = the<Config::PictureRules>().nature(rule.sign);
	Image head = box.sign(rule.sign, rule.tint);
	auto width = static_cast<float>(head.width()), height = static_cast<float>(head.height());
	float legs = nature.body ? 0.42f * height : 0;
	float factor = size / std::max({width, height + legs, 1.f});
	width *= factor, height *= factor, legs *= factor;
	head = enlarge(head, static_cast<int>(std::lround(width * pixelsPerUnit)),
	               static_cast<int>(std::lround(height * pixelsPerUnit)));

	Canvas canvas({width, height + legs}, pixelsPerUnit);
	Rect headPlace{0, legs, width, height};
	if (nature.body) {
		Rect place{width * 0.11f, 0, width * 0.78f, width * 0.546f};
		int pixels = static_cast<int>(std::lround(place.width * pixelsPerUnit));
		Brush fur, belly, chin;
		fur.tint = (*nature.body)[0];
		belly.tint = (*nature.body)[1];
		chin.shadow = size / 60;
		canvas.image(box.part("body", pixels), place, fur);
		canvas.image(box.part("belly", pixels), place, belly);
		canvas.image(head, headPlace, chin);
	} else {
		canvas.image(head, headPlace);
	}
	box.shade(canvas);
	if (nature.face) {
		auto [x, y, share] = *nature.face;
		float wide = width * share / 100, high = wide * 0.6f;
		canvas.image(box.part("face", static_cast<int>(std::lround(wide * pixelsPerUnit))),
		             {width * x / 100 - wide / 2, height * (1 - y / 100) - high / 2, wide, high});
	}

	Body result{canvas.result(), {}};
	Vec2 top = summit(result.image);
	if (nature.crown)
		top = {(*nature.crown)[0] / 100 * static_cast<float>(result.image.width()),
		       (*nature.crown)[1] / 100 * static_cast<float>(result.image.height())};
	result.crown = {top.x / static_cast<float>(result.image.width()),
	                1 - top.y / static_cast<float>(result.image.height())};
	return result;
}

void CreaturePainter::paint(Canvas& canvas, const Body& creature, const Rect& place, const Config::GrowthRule& growth) {
	float size = std::max(place.width, place.height);
	PaintBox::place(canvas, creature.image, place, size / 60 + 0.6f);
	if (growth.crown.empty()) return;
	Image crown = box.sign(growth.crown);
	Vec2 top{place.x + creature.crown.x * place.width, place.y + creature.crown.y * place.height};
	PaintBox::place(canvas, crown, PaintBox::around({top.x, top.y + size * 0.08f}, size * crownShare, crown),
	                size / 80);
}

Image CreaturePainter::figure(const Config::PictureRule& rule, float pixelsPerUnit) {
	// Screens show pets up to twice as large.
	pixelsPerUnit *= 1.5f;
	const Config::GrowthRule growth = the<Config::PictureRules>().growth(rule.id);
	Canvas canvas(figureSize, pixelsPerUnit);
	if (growth.wings > 0) {
		// Screens show unknown creatures tinted dark: what shines through can be told from the body then.
		Brush ethereal;
		ethereal.tint.a = 190;
		canvas.image(box.part(fmt::format("wings_{}_{}", elementOf(rule.id), growth.wings), canvas.result().width()),
		             canvas.all(), ethereal);
	}
	Body creature = body(rule, static_cast<float>(growth.size) * 2, pixelsPerUnit);
	Size shown = creature.image.size();
	paint(canvas, creature, {100 - shown.width / 2, 12, shown.width, shown.height}, growth);
	if (growth.small > 0 && !rule.small.empty()) {
		Image companion = box.sign(rule.small);
		auto size = static_cast<float>(growth.small) * 2;
		PaintBox::place(canvas, companion, PaintBox::around({192 - size / 2, 10 + size / 2}, size, companion), 1.8f);
	}
	return canvas.result();
}

Image CreaturePainter::portrait(const Config::PictureRule& rule, float pixelsPerUnit) {
	const Config::GrowthRule growth = the<Config::PictureRules>().growth(rule.id);
	Body creature = body(rule, static_cast<float>(growth.size) * 0.6f + 42, pixelsPerUnit);
	Canvas canvas(portraitSize, pixelsPerUnit);
	int width = canvas.result().width(), ground = elementOf(rule.id);
	Color fur = meanColor(creature.image);
	// Near its corner a ground has its own colour. Who looks alike stands before dawn or mist instead.
	if (areAlike(fur, box.part(fmt::format("pale_{}", ground), width).at(width / 10, width / 10)))
		ground = fur.b > fur.r ? dawn : mist;
	canvas.image(box.part(fmt::format("{}_{}", isPale(fur) ? "deep" : "pale", ground), width), canvas.all());
	if (growth.wings > 0) {
		Brush inside;
		inside.inside = true;
		std::string rays = growth.wings == 1 ? fmt::format("rays_{}", ground) : fmt::format("golden_{}", growth.wings);
		canvas.image(box.part(rays, width), canvas.all(), inside);
	}

	// The creature and its crown stand in the middle, as large as fits into the frame.
	constexpr float room = 84;
	Size shown = creature.image.size();
	float size = std::max(shown.width, shown.height), height = shown.height;
	if (!growth.crown.empty())
		height = std::max(height, creature.crown.y * shown.height + size * (0.08f + crownShare * 0.4f));
	float factor = std::min(1.f, room / height);
	shown = {shown.width * factor, shown.height * factor};
	paint(canvas, creature, {50 - shown.width / 2, 50 - height * factor / 2, shown.width, shown.height}, growth);
	return canvas.result();
}

Image CreaturePainter::silhouette(const Config::PictureRule& rule, float pixelsPerUnit) {
	Canvas canvas(portraitSize, pixelsPerUnit);
	Brush dusk, dark;
	dusk.tint = {126, 142, 172};
	dark.tint = {26, 30, 52};
	// The element shows through the mist; guardians stand before dawn.
	const int element = elementOf(rule.id), ground = element == 0 ? dawn : element;
	canvas.image(box.part(fmt::format("pale_{}", ground), canvas.result().width()), canvas.all(), dusk);
	// The figure is twice as large as a portrait, and finer.
	constexpr float smaller = 1 / 3.f;
	// Who has no wings yet may fill their place.
	const float size = the<Config::PictureRules>().growth(rule.id).wings > 0 ? 101 : 111;
	canvas.image(figure(rule, pixelsPerUnit * smaller), {50 - size / 2, 6, size, size}, dark);
	return canvas.result();
}

} // namespace mirevale
