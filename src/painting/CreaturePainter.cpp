#include "painting/CreaturePainter.h"

#include "config/Elves.h"
#include "engine/base/Singletons.h"
#include "painting/enlarge.h"
#include "painting/reshape.h"

#include <fmt/format.h>
#include <numbers>

using namespace engine;

namespace mirevale {

namespace {

/// The element that colours a creature's surroundings; 0 for guardians, who belong to none.
int elementOf(int id) {
	const Config::ElvesRow* pet = Config::Elves.find(id);
	return pet ? std::clamp(pet->fate_type, 1, 5) : 0;
}

/// How grown a creature is. Those that only super evolution leads to come after the five qualities.
Config::GrowthRule growthOf(int id) {
	const Config::ElvesRow* pet = Config::Elves.find(id);
	return the<Config::PictureRules>().growth(id, !pet ? 0 : pet->is_super ? 6 : pet->quality);
}

/// Grounds of portraits besides those of the five elements.
constexpr int mist = 0, dawn = 6;
/// Whoever takes at least so much of a picture, in per cent, is grown.
constexpr int grownSize = 78;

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

/// Whether a part is no drawing of ours, which would have a dark line of its own.
bool isEmoji(const Config::CreaturePart& part) { return static_cast<unsigned char>(part.drawing[0]) > 127; }

/// The highest point of a picture, in the middle of what is highest, in pixels from the upper left corner.
Vec2 summit(const Image& image) {
	int top = 0, count = 0;
	float sum = 0;
	for (int y = 0; y < image.height() && (count == 0 || y < top + image.height() / 16); ++y) {
		for (int x = 0; x < image.width(); ++x) {
			if (image.at(x, y).a <= 128) continue;
			if (count++ == 0) top = y;
			sum += static_cast<float>(x);
		}
	}
	return {count == 0 ? 0 : sum / static_cast<float>(count), static_cast<float>(top)};
}

} // namespace

Size CreaturePainter::Creature::within(float size) const {
	auto width = static_cast<float>(sign.width()), height = static_cast<float>(sign.height()) * (1 + legs);
	return Size{width, height} * (size / std::max({width, height, 1.f}));
}

Rect CreaturePainter::Creature::placeOf(const Worn& worn, const Rect& place) const {
	const Config::CreaturePart& part = worn.part;
	auto [x, y, size] = part.place;
	Vec2 middle;
	float width = size / 100;
	if (part.onHead) {
		// What sits on a head leans with it.
		const float unit = headSize * place.width / 100, turn = pose.lean * std::numbers::pi_v<float> / 180;
		width *= headSize * place.width;
		middle = Vec2{place.x + head.x * place.width, place.y + head.y * place.height} +
		         Vec2{x * std::cos(turn) + y * std::sin(turn), y * std::cos(turn) - x * std::sin(turn)} * unit;
	} else {
		width *= std::max(place.width, place.height);
		// Beside somebody slim there is room all the same.
		const float across = std::max(place.width, place.height * 0.7f);
		middle = {place.x + place.width / 2 + across * x / 100, place.y + place.height * (0.5f + y / 100)};
	}
	const float height = width * worn.proportion;
	// Nothing reaches below the ground that a creature stands on.
	return {middle.x - width / 2, std::max(middle.y - height / 2, place.y - place.height * 0.05f), width, height};
}

CreaturePainter::Creature CreaturePainter::creature(const Config::PictureRule& rule, bool withLight) {
	const auto& rules = the<Config::PictureRules>();
	Creature result{growthOf(rule.id), rules.nature(rule.sign)};
	result.pose = rules.pose(rule.pose.empty() ? result.growth.pose : rule.pose);
	std::vector<std::string> words = rule.parts.empty() ? result.growth.parts : rule.parts;
	if (withLight) words.insert(words.begin(), result.growth.light);
	for (const std::string& word : words) {
		// "hat:🎩" wears an emoji where others wear the hat.
		const size_t colon = word.find(':');
		const Config::CreaturePart* known = rules.part(word.substr(0, colon));
		if (!known) continue;
		Worn worn{*known};
		std::string& drawing = worn.part.drawing;
		if (colon != word.npos)
			drawing = word.substr(colon + 1);
		else if (size_t place = drawing.find("{element}"); place != drawing.npos)
			drawing.replace(place, 9, std::to_string(elementOf(rule.id)));
		const Image& image = pieceOf(worn.part, 1);
		if (image.width() == 0) continue;
		worn.proportion = static_cast<float>(image.height()) / static_cast<float>(image.width());
		result.parts.push_back(std::move(worn));
	}

	Shaped shape{box.piece(rule.sign, 128, rule.tint), {}, 0};
	auto width = static_cast<float>(shape.image.width()), height = static_cast<float>(shape.image.height());
	const std::array<float, 3> head =
	    result.nature.face.value_or(result.nature.head.value_or(std::array{50.f, 50.f, 100.f}));
	shape.head = {width * head[0] / 100, height * head[1] / 100};
	shape.headSize = width * head[2] / 100;
	Config::CreaturePose pose = result.pose;
	// Whose head or face is drawn apart has it larger or smaller without a change of the emoji.
	if (result.nature.face || result.nature.body) pose.head = 1;
	if (result.nature.body) result.legs = 0.42f / result.pose.head;
	shape = reshape(shape, pose);
	result.sign = std::move(shape.image);
	width = static_cast<float>(result.sign.width()), height = static_cast<float>(result.sign.height());
	result.headSize = shape.headSize / width;
	auto share = [&](Vec2 point) { return Vec2{point.x / width, 1 - point.y / (height * (1 + result.legs))}; };
	result.head = result.face = share(shape.head);
	// A thing wears on its highest point what others wear on their heads.
	if (result.nature.face) result.head = share(summit(result.sign) + Vec2{0, 0.44f * shape.headSize});
	return result;
}

Image CreaturePainter::body(const Creature& creature, Size size, float pixelsPerUnit) {
	const float legs = size.height * creature.legs / (1 + creature.legs);
	const Rect headPlace{0, legs, size.width, size.height - legs};
	Image head = enlarge(creature.sign, static_cast<int>(std::lround(headPlace.width * pixelsPerUnit)),
	                     static_cast<int>(std::lround(headPlace.height * pixelsPerUnit)));
	Canvas canvas(size, pixelsPerUnit);
	if (creature.nature.body) {
		const float width = std::min(0.98f, 0.78f / creature.pose.head) * size.width;
		Rect place{(size.width - width) / 2, 0, width, width * 0.7f};
		int pixels = static_cast<int>(std::lround(place.width * pixelsPerUnit));
		Brush fur, belly, chin;
		fur.tint = (*creature.nature.body)[0];
		belly.tint = (*creature.nature.body)[1];
		chin.shadow = std::max(size.width, size.height) / 60;
		canvas.image(box.part("body", pixels), place, fur);
		canvas.image(box.part("belly", pixels), place, belly);
		canvas.image(head, headPlace, chin);
	} else {
		canvas.image(head, headPlace);
	}
	box.shade(canvas);
	if (creature.nature.face) {
		float wide = creature.headSize * size.width * creature.pose.head, high = wide * 0.6f;
		Brush turned;
		turned.degrees = creature.pose.lean;
		canvas.image(box.part("face", static_cast<int>(std::lround(wide * pixelsPerUnit))),
		             {creature.face.x * size.width - wide / 2, creature.face.y * size.height - high / 2, wide, high},
		             turned);
	}
	return canvas.result();
}

const Image& CreaturePainter::pieceOf(const Config::CreaturePart& part, float pixels) {
	const bool isWhole = isEmoji(part) || part.drawing.find('/') != std::string::npos;
	return box.piece(isWhole ? part.drawing : "icon/creature/" + part.drawing + ".svg", static_cast<int>(pixels),
	                 part.tint);
}

void CreaturePainter::paint(Canvas& canvas, const Creature& creature, const Rect& place, bool inside) {
	const float pixelsPerUnit = static_cast<float>(canvas.result().width()) / canvas.all().width;
	const float edge = std::max(place.width, place.height) / 60 + 0.6f;
	Canvas layer({canvas.all().width, canvas.all().height}, pixelsPerUnit);
	Brush line, around, light;
	line.outline = edge;
	line.outlineColor = PaintBox::ink;
	light.inside = inside;
	auto paintParts = [&](Canvas& on, const Brush& usual, auto&& which) {
		for (const Worn& worn : creature.parts) {
			if (!which(worn.part)) continue;
			const Rect target = creature.placeOf(worn, place);
			Brush brush = isEmoji(worn.part) ? line : usual;
			brush.degrees = worn.part.turn + (worn.part.onHead && !worn.part.behind ? creature.pose.lean : 0);
			on.image(pieceOf(worn.part, target.width * pixelsPerUnit), target, brush);
		}
	};
	paintParts(canvas, light, [](const Config::CreaturePart& part) { return part.isLight; });
	paintParts(layer, {}, [](const Config::CreaturePart& part) { return part.behind; });
	layer.image(body(creature, {place.width, place.height}, pixelsPerUnit), place, line);
	paintParts(layer, {}, [](const Config::CreaturePart& part) { return !part.behind && !part.isLight; });
	around.outline = edge * 0.6f;
	around.outlineColor = PaintBox::lightEdge;
	around.shadow = edge * 1.8f;
	around.inside = inside;
	canvas.image(layer.result(), canvas.all(), around);
}

Image CreaturePainter::figure(const Config::PictureRule& rule, float pixelsPerUnit, bool withLight) {
	// Screens show pets up to twice as large.
	pixelsPerUnit *= 1.5f;
	const Creature shown = creature(rule, withLight);
	Canvas canvas(figureSize, pixelsPerUnit);
	const Size natural = shown.within(static_cast<float>(shown.growth.size) * 2);
	const float feet = 12 + shown.pose.lift * 2;
	// All that belongs to it finds room: the creature steps aside for a wing, and shrinks when that isn't enough.
	float left = -natural.width / 2, right = natural.width / 2, top = natural.height;
	for (const Worn& worn : shown.parts) {
		Rect part = shown.placeOf(worn, {-natural.width / 2, 0, natural.width, natural.height});
		left = std::min(left, part.x), right = std::max(right, part.right()), top = std::max(top, part.top());
	}
	constexpr float margin = 3;
	const float factor =
	    std::min({1.f, (figureSize.width - 2 * margin) / (right - left), (figureSize.height - margin - feet) / top});
	const float middle = std::clamp(100.f, margin - left * factor, figureSize.width - margin - right * factor);
	const Size size = natural * factor;
	paint(canvas, shown, {middle - size.width / 2, feet, size.width, size.height}, false);
	if (shown.growth.small > 0 && !rule.small.empty()) {
		Image companion = box.sign(rule.small);
		auto width = static_cast<float>(shown.growth.small) * 2;
		PaintBox::place(canvas, companion, PaintBox::around({192 - width / 2, 10 + width / 2}, width, companion), 1.8f);
	}
	return canvas.result();
}

Image CreaturePainter::portrait(const Config::PictureRule& rule, float pixelsPerUnit) {
	// The ground gives light enough.
	const Creature shown = creature(rule, false);
	Canvas canvas(portraitSize, pixelsPerUnit);
	int width = canvas.result().width(), ground = elementOf(rule.id);
	Color fur = meanColor(shown.sign);
	// Near its corner a ground has its own colour. Who looks alike stands before dawn or mist instead.
	if (areAlike(fur, box.part(fmt::format("pale_{}", ground), width).at(width / 10, width / 10)))
		ground = fur.b > fur.r ? dawn : mist;
	canvas.image(box.part(fmt::format("{}_{}", isPale(fur) ? "deep" : "pale", ground), width), canvas.all());
	if (const int rays = shown.growth.rays; rays > 0) {
		Brush inside;
		inside.inside = true;
		canvas.image(box.part(rays == 1 ? fmt::format("rays_{}", ground) : fmt::format("golden_{}", rays), width),
		             canvas.all(), inside);
	}

	// The creature and what it wears on its head stand in the middle, the grown ones as large as the frame.
	const float room = std::min(92.f, 40 + static_cast<float>(shown.growth.size) * 0.65f);
	const Size size = shown.within(100);
	const Rect natural{0, 0, size.width, size.height};
	float left = 0, right = size.width, top = size.height;
	for (const Worn& worn : shown.parts) {
		const Rect part = shown.placeOf(worn, natural);
		// Wings and the like may go on behind the frame.
		if (part.width > size.width * 0.7f) continue;
		top = std::max(top, part.top());
		if (worn.part.onHead) left = std::min(left, part.x), right = std::max(right, part.right());
	}
	float factor = room / std::max(right - left, top), x = 50 - (left + right) / 2 * factor, y = 50 - top * factor / 2;
	if (shown.growth.size >= grownSize) {
		// The grown are seen from nearby, head and shoulders first.
		factor *= 1.16f;
		x = 50 - ((left + right) / 2 * 0.6f + shown.head.x * size.width * 0.4f) * factor;
		y = std::min(50 - top * factor / 2, 94 - top * factor);
	}
	paint(canvas, shown, {x, y, size.width * factor, size.height * factor}, true);
	return canvas.result();
}

Image CreaturePainter::silhouette(const Config::PictureRule& rule, float pixelsPerUnit) {
	Canvas canvas(portraitSize, pixelsPerUnit);
	// The element glows in the mist; guardians stand before dawn.
	const int element = elementOf(rule.id), ground = element == 0 ? dawn : element;
	Brush dusk;
	dusk.tint = {218, 222, 236};
	canvas.image(box.part(fmt::format("deep_{}", ground), canvas.result().width()), canvas.all(), dusk);
	// The figure is twice as large as a portrait, and finer.
	constexpr float smaller = 1 / 3.f;
	// Young ones fill their cell too.
	const float size = std::clamp(6500 / static_cast<float>(growthOf(rule.id).size), 92.f, 125.f);
	Image shape = figure(rule, pixelsPerUnit * smaller, false);
	// At night all are blue.
	std::for_each_n(shape.data(), shape.width() * shape.height(), [](Color& each) {
		const int light = (each.r * 3 + each.g * 6 + each.b) / 10;
		auto part = [light](int dark, int more) { return static_cast<uint8_t>(dark + light * more / 255); };
		each = {part(10, 50), part(18, 76), part(42, 112), each.a};
	});
	Brush inside;
	inside.inside = true;
	canvas.image(shape, {50 - size / 2, 8 - size * 0.06f, size, size}, inside);
	return canvas.result();
}

} // namespace mirevale
