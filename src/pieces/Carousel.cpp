#include "pieces/Carousel.h"

#include "engine/scene/Action.h"
#include "ui/UITools.h"

namespace mirevale {

namespace {

enum Place { Left, Front, Right };
constexpr Vec2 points[] = {{-156, 44}, {0, 0}, {156, 44}};
constexpr float scales[] = {0.85f, 1.15f, 0.85f};
constexpr double turning = 0.5;

/// Between a side and the front signs swing outward, from side to side they pass far behind.
Action way(int from, int to) {
	constexpr float lower = -20, upper = 150, far = 0.3f;
	if (from != Front && to != Front)
		return together(bezierTo(turning, {points[from].x, upper}, {points[to].x, upper}, points[to]),
		                sequence(scaleTo(turning / 2, far), scaleTo(turning / 2, scales[to])));
	Vec2 outside{points[from].x + points[to].x, lower}, halfway{outside.x / 2, lower};
	return together(bezierTo(turning, from == Front ? halfway : outside, to == Front ? halfway : outside, points[to]),
	                scaleTo(turning, scales[to]));
}

} // namespace

Carousel::Carousel(const Node& parent, const std::function<void(int)>& chosen) {
	for (size_t i = 0; i < signs.size(); ++i) {
		int sign = static_cast<int>(i) + 1;
		signs[i] = parent.find(fmt::format("btn_{}", sign));
		signs[i]->setPosition(points[places[i]]);
		signs[i]->setScale(scales[places[i]]);
		UITools::initPanelButton(signs[i], [chosen, sign] { chosen(sign); });
	}
}

void Carousel::turnTo(int sign) {
	for (size_t i = 0; i < signs.size(); ++i)
		signs[i]->setTint(static_cast<int>(i) + 1 == sign ? Color{255, 255, 255} : Color{175, 175, 175});
	int place = places[static_cast<size_t>(sign - 1)];
	if (place == Front) return;
	for (size_t i = 0; i < signs.size(); ++i) {
		int from = places[i], to = (from + (place == Left ? 1 : 2)) % 3;
		places[i] = to;
		signs[i]->stopActions();
		signs[i]->run(way(from, to));
	}
}

} // namespace mirevale
