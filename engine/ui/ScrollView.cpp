#include "engine/ui/ScrollView.h"

#include "engine/base/Singletons.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Notify.h"

namespace engine {

namespace {

/// How far a finger moves before it is a drag and no tap.
constexpr float slack = 10;
/// Units a second; a finger that comes down on a view faster than this only stops it.
constexpr float fast = 150, fastest = 6000, nearlyStill = 20;
/// How much the view gives way when it is dragged beyond an edge.
constexpr float give = 0.4f;
/// What stands out of a row by less than this is never cut off before its time.
constexpr float overhang = 100;

float clampedSpeed(float speed) { return std::clamp(speed, -fastest, fastest); }

float stretched(float offset, float farthest) {
	float inside = std::clamp(offset, 0.f, farthest);
	return inside + (offset - inside) * give;
}

float unstretched(float offset, float farthest) {
	float inside = std::clamp(offset, 0.f, farthest);
	return inside + (offset - inside) / give;
}

/// One step of an offset that moves freely: it slows down, and turns back beyond an edge.
void glideOn(float& offset, float& speed, float farthest) {
	constexpr float step = Stage::stepLength;
	offset += speed * step;
	speed *= 0.95f;
	float inside = std::clamp(offset, 0.f, farthest);
	if (offset == inside) return;
	offset += (inside - offset) * 0.25f;
	speed *= 0.5f;
	if (std::abs(offset - inside) < 0.5f) offset = inside;
}

} // namespace

ScrollView::ScrollView(Size viewSize, Direction direction)
    : ways(direction) {
	setAnchor({0.5f, 0.5f});
	setTouchable(true);
	setClips(true);
	setSize(viewSize);
}

void ScrollView::setSize(Size newSize) {
	Node::setSize(newSize);
	setInnerSize(inner);
}

void ScrollView::setInnerSize(Size newSize) {
	inner = newSize;
	shiftArea();
	if (!finger) place(inside(scrolled));
}

Size ScrollView::innerSize() const {
	return {std::max(inner.width, size().width), std::max(inner.height, size().height)};
}

Vec2 ScrollView::farthest() const { return {innerSize().width - size().width, innerSize().height - size().height}; }

Vec2 ScrollView::inside(Vec2 offset) const {
	Vec2 end = farthest();
	return {std::clamp(offset.x, 0.f, end.x), std::clamp(offset.y, 0.f, end.y)};
}

Rect ScrollView::visibleArea() const { return {scrolled.x, farthest().y - scrolled.y, size().width, size().height}; }

Rect ScrollView::seenAt(const Node& node) const {
	Transform way;
	for (const Node* at = &node; at && at != this; at = at->parent()) way = at->toParent().after(way);
	return way.bounds({0, 0, node.size().width, node.size().height});
}

bool ScrollView::inView(const Node& node) const {
	Rect place = seenAt(node);
	return Rect{0, 0, size().width, size().height}.contains({place.x + place.width / 2, place.y + place.height / 2});
}

void ScrollView::scrollTo(Vec2 offset, double seconds) {
	Vec2 target = inside(offset);
	finger.reset();
	speed = {};
	stop(motion);
	stop(glide);
	if (seconds <= 0) return place(target);
	Action change = gradual(seconds, [this, target](Node&) -> Change {
		return [this, target, start = scrolled](float t) { place(start + (target - start) * t); };
	});
	glide = run(sequence(eased(Ease::SineOut, std::move(change)), call([this] { rested(); })));
}

void ScrollView::scrollToPercent(double percent, double seconds) {
	scrollTo(farthest() * static_cast<float>(std::clamp(percent, 0.0, 100.0) / 100), seconds);
}

void ScrollView::reveal(const Node& node, double seconds) {
	Rect place = seenAt(node);
	Vec2 target = scrolled;
	if (place.right() > size().width) target.x += place.right() - size().width;
	if (place.x < 0) target.x = scrolled.x + place.x;
	if (place.y < 0) target.y -= place.y;
	if (place.top() > size().height) target.y = scrolled.y - (place.top() - size().height);
	scrollTo(target, seconds);
}

bool ScrollView::needsDrawing(const Node& child) const {
	if (child.size().width == 0 || child.size().height == 0) return true;
	Rect place = child.toParent().bounds({0, 0, child.size().width, child.size().height});
	return place.meets({-overhang, -overhang, size().width + 2 * overhang, size().height + 2 * overhang});
}

void ScrollView::drawOver(Renderer& renderer, const DrawState& state) {
	if (more.empty() || !touchable()) return;
	auto [width, height] = size();
	Vec2 end = farthest();
	/// An edge's length, how much is hidden behind it, and the way from the lower edge to it.
	const struct {
		float length, hidden;
		Transform way;
	} edges[] = {
	    {width, end.y - scrolled.y, {}},
	    {width, scrolled.y, {-1, 0, 0, -1, width, height}},
	    {height, end.x - scrolled.x, {0, 1, -1, 0, width, 0}},
	    {height, scrolled.x, {0, -1, 1, 0, 0, height}},
	};
	for (const auto& [length, hidden, way] : edges) {
		// A few units are no row that anybody misses, and the picture comes gently.
		float share = std::clamp((hidden - 4) / 24, 0.f, 1.f);
		if (share == 0) continue;
		Ref<Texture> texture = the<Pictures>().get(more);
		DrawState turned = state;
		turned.transform = state.transform.after(way);
		turned.color.a = static_cast<uint8_t>(static_cast<float>(state.color.a) * share);
		auto [across, upright] = texture->size();
		if (!the<Pictures>().ready(texture, {0, 0, length, upright}, turned.transform)) continue;
		float third = across / 3, side = (length - third) / 2;
		Quad quads[] = {{{0, 0, side, upright}, {0, 0, third, upright}, {}},
		                {{side, 0, third, upright}, {third, 0, third, upright}, {}},
		                {{side + third, 0, side, upright}, {2 * third, 0, third, upright}, {}}};
		renderer.draw(texture, quads, turned);
	}
}

bool ScrollView::fingerDown(const Touch& touch) {
	if (finger) return false;
	bool stopped = speed.length() > fast;
	speed = {};
	if (stopped) grab(touch);
	return stopped;
}

bool ScrollView::takesOver(const Touch& touch) {
	if (finger) return false;
	Vec2 way = touch.position - touch.start, end = farthest();
	float across = ways != Direction::Vertical && end.x > 0 ? std::abs(way.x) : 0;
	float along = ways != Direction::Horizontal && end.y > 0 ? std::abs(way.y) : 0;
	if (std::max(across, along) <= slack || std::max(across, along) < std::max(std::abs(way.x), std::abs(way.y)))
		return false;
	grab(touch);
	return true;
}

bool ScrollView::wheeled(Vec2 notches) {
	constexpr float push = 275;
	Vec2 end = farthest();
	Vec2 change{end.x > 0 ? notches.x * push : 0, end.y > 0 ? -notches.y * push : 0};
	// Most wheels turn one way only.
	if (ways == Direction::Horizontal && notches.x == 0 && end.x > 0) change.x = -notches.y * push;
	if (finger || change == Vec2{}) return false;
	stop(glide);
	released(speed + change);
	return true;
}

void ScrollView::grab(const Touch& touch) {
	stop(glide);
	finger = touch.finger;
	hold = touch.position;
	heldOffset = {unstretched(scrolled.x, farthest().x), unstretched(scrolled.y, farthest().y)};
	speed = {};
	offsetBefore = scrolled;
	keepMoving();
}

void ScrollView::touched(TouchPhase phase, Touch& touch) {
	if (finger == touch.finger) {
		if (phase == TouchPhase::Moved) {
			Vec2 way = touch.position - hold, end = farthest();
			Vec2 offset = scrolled;
			if (ways != Direction::Vertical) offset.x = stretched(heldOffset.x - way.x, end.x);
			if (ways != Direction::Horizontal) offset.y = stretched(heldOffset.y + way.y, end.y);
			place(offset);
		} else if (phase != TouchPhase::Began) {
			finger.reset();
			released(speed);
		}
	}
	Node::touched(phase, touch);
}

void ScrollView::released(Vec2 velocity) {
	speed = {clampedSpeed(velocity.x), clampedSpeed(velocity.y)};
	keepMoving();
}

void ScrollView::place(Vec2 offset) {
	if (offset == scrolled) return;
	scrolled = offset;
	shiftArea();
	notify(listener);
}

void ScrollView::shiftArea() { setShift({-scrolled.x, scrolled.y - farthest().y}); }

void ScrollView::keepMoving() {
	if (!running(motion)) motion = every(0, [this] { move(); });
}

void ScrollView::move() {
	the<Stage>().showStep();
	if (finger) {
		// Averaged, so that one uneven report of the finger counts little.
		Vec2 measured = (scrolled - offsetBefore) * (1 / static_cast<float>(Stage::stepLength));
		speed = speed * 0.4f + measured * 0.6f;
		offsetBefore = scrolled;
		return;
	}
	Vec2 offset = scrolled, end = farthest();
	glideOn(offset.x, speed.x, end.x);
	glideOn(offset.y, speed.y, end.y);
	place(offset);
	if (offset != inside(offset) || speed.length() >= nearlyStill) return;
	speed = {};
	stop(motion);
	rested();
}

} // namespace engine
