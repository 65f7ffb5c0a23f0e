#include "modules/home/guide/TipBubble.h"

#include "core/display.h"

namespace mirevale::guide {

namespace {
constexpr float distance = 66, room = 30, tail = 24, edge = 6;
} // namespace

TipBubble::TipBubble()
    : bubble(make<Picture>("firstPlay/res/guildBG.png"))
    , words(make<Label>("", 24, Color{74, 38, 6})) {
	auto bobbing = make<Node>();
	bobbing->run(
	    forever(sequence(eased(Ease::SineInOut, moveBy(0.3, {0, 10})), eased(Ease::SineInOut, moveBy(0.3, {0, -10})))));
	bubble->setSlices({40, 24, 30, 24});
	words->setBold(true);
	bobbing->add(bubble);
	bobbing->add(words);
	add(bobbing);
}

void TipBubble::setText(const std::string& text) {
	setVisible(!text.empty());
	words->setText(text);
	bubble->setSize({words->size().width + 2 * room + tail, bubble->size().height});
}

void TipBubble::standBeside(Vec2 place) {
	const float width = bubble->size().width;
	// The tail is on the left of the picture.
	const bool right = place.x + distance + width < Display::default_width || place.x < Display::default_width / 2;
	const float side = right ? 1.f : -1.f;
	// A long one beside the middle of the screen comes nearer, so that its end can be read.
	const float furthest = (Display::default_width - width) / 2 - edge;
	const float middle = Display::default_width / 2;
	bubble->setScale({side, 1});
	words->setPosition(side * tail / 2, 0);
	setPosition(std::clamp(place.x + side * (distance + width / 2), middle - furthest, middle + furthest), place.y);
}

} // namespace mirevale::guide
