#pragma once

#include "engine/scene/Node.h"

#include <optional>

namespace engine {

/// Which ways the player can scroll.
enum class Direction { Vertical, Horizontal, Both };

/// Shows a part of a larger area that the player moves by dragging. What is added to the view stands in that area,
/// counted from its lower left corner; the view starts at the area's upper left corner. A view that isn't touchable
/// can be scrolled by code alone. Anchored in its middle.
class ScrollView : public Node {
public:
	explicit ScrollView(Size size = {}, Direction direction = Direction::Vertical);

	void setDirection(Direction direction) { ways = direction; }
	Direction direction() const { return ways; }
	void setSize(Size size) override;
	/// The size of the area, at least the view's own. What is seen keeps its distance from the area's upper left
	/// corner.
	void setInnerSize(Size size);
	Size innerSize() const;

	/// How far the view stands from the area's left edge and from its top.
	Vec2 offset() const { return scrolled; }
	/// The part of the area that is seen now.
	Rect visibleArea() const;
	/// Whether the middle of something in the area is seen.
	bool inView(const Node& node) const;

	/// The picture that says that more follows, along each edge where it does: drawn for the lower edge, its middle
	/// third keeps its width. Without one the list just ends. A view that isn't touchable shows none.
	void setMorePicture(std::string path) { more = std::move(path); }

	/// Goes to an offset, at once or gliding for some seconds; not beyond the area's edges.
	void scrollTo(Vec2 offset, double seconds = 0);
	/// Goes to a share of the way, from 0 (the top or the left edge) to 100.
	void scrollToPercent(double percent, double seconds = 0);
	void scrollToStart(double seconds = 0) { scrollToPercent(0, seconds); }
	void scrollToEnd(double seconds = 0) { scrollToPercent(100, seconds); }
	/// Goes no further than needed to show something in the area.
	void reveal(const Node& node, double seconds = 0);

	/// Tells of every change of the offset, whoever made it.
	void onScroll(std::function<void()> newListener) { listener = std::move(newListener); }

	void drawOver(Renderer& renderer, const DrawState& state) override;

protected:
	bool needsDrawing(const Node& child) const override;
	bool scrolls() const override { return touchable(); }
	bool fingerDown(const Touch& touch) override;
	bool takesOver(const Touch& touch) override;
	bool wheeled(Vec2 notches) override;
	void touched(TouchPhase phase, Touch& touch) override;

	/// The player has let go while the view moved at this speed (units a second).
	virtual void released(Vec2 velocity);
	/// The view has come to rest.
	virtual void rested() {}
	/// How far it can be scrolled at most.
	Vec2 farthest() const;

private:
	/// Where something in the area lies in the view.
	Rect seenAt(const Node& node) const;
	Vec2 inside(Vec2 offset) const;
	void place(Vec2 offset);
	void shiftArea();
	void grab(const Touch& touch);
	void keepMoving();
	void move();

	Direction ways;
	Size inner;
	Vec2 scrolled;
	std::function<void()> listener;
	std::string more;

	/// The finger that drags the view, the point where it took hold, and the offset then.
	std::optional<int> finger;
	Vec2 hold, heldOffset;
	Vec2 speed, offsetBefore;
	ActionId motion = 0, glide = 0;
};

} // namespace engine
