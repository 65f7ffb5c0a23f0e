#include "modules/home/guide/GuideShade.h"

#include "core/display.h"
#include "ui/ColorUtils.h"

namespace mirevale::guide {

namespace {
constexpr float width = Display::default_width, height = Display::default_height;
} // namespace

GuideShade::GuideShade()
    : hole(make<Picture>("firstPlay/res/circleBG.png")) {
	setSize({width, height});
	for (auto& side : sides) {
		side = make<Panel>(Size{}, ColorUtils::getRgbaColor(Palette::Night, 160));
		side->setAnchor({0, 0});
		add(side);
	}
	add(hole);
	close();
}

void GuideShade::close() {
	hole->setVisible(false);
	for (auto& side : sides) side->setVisible(false);
	sides[0]->setVisible(true);
	sides[0]->setPosition(0, 0);
	sides[0]->setSize(size());
}

void GuideShade::openAt(Vec2 place, float scale) {
	// Whole numbers, so that no seam shows between the parts.
	float half = std::round(hole->size().width * scale / 2);
	float left = std::round(place.x) - half, right = left + 2 * half;
	float bottom = std::round(place.y) - half, top = bottom + 2 * half;
	hole->setVisible(true);
	hole->setScale(2 * half / hole->size().width);
	hole->setPosition(left + half, bottom + half);
	const Rect around[] = {{0, 0, width, bottom},
	                       {0, top, width, height - top},
	                       {0, bottom, left, 2 * half},
	                       {right, bottom, width - right, 2 * half}};
	for (size_t i = 0; i < sides.size(); ++i) {
		Rect part = around[i].common({0, 0, width, height});
		sides[i]->setVisible(part.width > 0 && part.height > 0);
		sides[i]->setPosition(part.x, part.y);
		sides[i]->setSize({part.width, part.height});
	}
}

} // namespace mirevale::guide
