#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/scene/Action.h"
#include "engine/scene/Touch.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Renderer;
class Stage;
struct DrawState;

/// Names a running action or timer of a node, to stop it alone.
using ActionId = uint64_t;

/// One element of the screen: a place, a look that its children share, children, actions and touches.
/// Everything visible derives from it. Nodes are held by Ref; whoever keeps one keeps it alive, and a callback may
/// stop, hide, remove or drop its own node at any time.
class Node : public std::enable_shared_from_this<Node> {
public:
	using TouchHandler = std::function<void(Node& sender, TouchPhase phase, Touch& touch)>;

	Node();
	virtual ~Node();
	Node(const Node&) = delete;
	Node& operator=(const Node&) = delete;

	// ---- Place ----
	Vec2 position() const { return ownPlace; }
	void setPosition(Vec2 position) { ownPlace = position; }
	void setPosition(float x, float y) { ownPlace = {x, y}; }
	/// The point of the node that stands on its position, as a fraction of its size.
	Vec2 anchor() const { return ownAnchor; }
	void setAnchor(Vec2 anchor) { ownAnchor = anchor; }
	/// A negative scale mirrors.
	Vec2 scale() const { return ownScale; }
	void setScale(Vec2 scale) { ownScale = scale; }
	void setScale(float scale) { ownScale = {scale, scale}; }
	/// Degrees, clockwise.
	float rotation() const { return ownAngle; }
	void setRotation(float degrees) { ownAngle = degrees; }
	Size size() const { return ownSize; }
	virtual void setSize(Size size) { ownSize = size; }
	/// The node's rectangle in its parent's space, unturned.
	Rect frame() const;

	// ---- Look ----
	bool visible() const { return ownVisible; }
	void setVisible(bool visible) { ownVisible = visible; }
	/// Visible together with everything that it stands in, up to the screen.
	bool visibleOnScreen() const;
	/// 0 to 255; reaches the children.
	int opacity() const { return ownColor.a; }
	void setOpacity(int opacity) { ownColor.a = static_cast<uint8_t>(std::clamp(opacity, 0, 255)); }
	/// Multiplies the colours of the node and its children.
	Color tint() const { return ownColor.withAlpha(255); }
	void setTint(Color tint) { ownColor = tint.withAlpha(ownColor.a); }
	/// Takes the colours out of the node and everything in it, or gives them back.
	void setGrey(bool grey);
	bool grey() const { return colourless; }
	/// Adds its light to what lies below.
	void setAdditive(bool additive) { adding = additive; }

	// ---- Names ----
	const std::string& name() const { return ownName; }
	void setName(std::string name) { ownName = std::move(name); }
	int tag() const { return ownTag; }
	void setTag(int tag) { ownTag = tag; }

	// ---- Tree ----
	/// Puts a node into this one; it comes out of where it was with its state and running actions.
	void add(const Ref<Node>& child, int z = 0);
	/// Takes the node out of its parent; its actions and timers and those of everything in it end.
	void remove();
	/// Takes the node out of its parent; its actions wait until it is put somewhere again.
	Ref<Node> detach();
	void removeChildren();
	Node* parent() const { return ownParent; }
	/// In drawing order.
	const std::vector<Ref<Node>>& children() const { return ownChildren; }
	/// Higher ones lie on top; below 0 the node lies behind its parent. Setting it brings the node above its equals.
	void setZ(int z);
	int z() const { return ownZ; }

	/// The nearest node of this name in this one, at any depth. A missing one is reported, and a fresh node that
	/// stands nowhere is returned, so that a faulty layout never brings a screen down.
	template <class T = Node>
	Ref<T> find(std::string_view name) const {
		return orMissing<T>(search(name, isA<T>), name);
	}
	template <class T = Node>
	Ref<T> find(int tag) const {
		return orMissing<T>(search(tag, isA<T>), tag);
	}
	/// Whether a node of this name stands in this one.
	bool has(std::string_view name) const { return search(name, isA<Node>) != nullptr; }
	/// The nearest node for which the question is answered with yes, or nothing.
	Ref<Node> search(const std::function<bool(const Node&)>& question) const;

	// ---- Space ----
	/// From the node's own space to the parent's.
	Transform toParent() const;
	/// From the node's own space to the screen.
	Transform toScreen() const;
	Vec2 toScreen(Vec2 own) const { return toScreen().apply(own); }
	Vec2 fromScreen(Vec2 screen) const { return toScreen().inverse().apply(screen); }
	/// Whether a point of the screen lies in the node's rectangle.
	bool covers(Vec2 screen) const;

	// ---- Actions and timers ----
	/// Starts an action with the next step of time. It runs while the node stands on the screen, also hidden.
	ActionId run(Action action);
	/// Calls a function every so many seconds, at most once a step; the first time after that long, or at once.
	ActionId every(double seconds, std::function<void()> function, bool atOnce = false);
	ActionId after(double seconds, std::function<void()> function);
	void stop(ActionId id);
	/// Stops all actions and timers of this node.
	void stopActions();
	bool running(ActionId id) const;

	// ---- Touches ----
	/// Listens to touches that begin on the node, in place of an earlier listener, and makes it touchable.
	void onTouch(TouchHandler handler);
	bool touchable() const { return reacts; }
	void setTouchable(bool touchable) { reacts = touchable; }
	/// Whether a touch also reaches what lies below; off at first.
	void setPassOn(bool passOn) { passes = passOn; }
	bool passesOn() const { return passes; }
	/// Whether a touch counts as ended wherever the finger is lifted, not only on the node; off at first.
	void setEndsAnywhere(bool anywhere) { endsAnywhere = anywhere; }
	/// Where on the screen the last touch of this node began.
	Vec2 touchStart() const { return lastStart; }
	/// Whether it cuts off what stands out of its rectangle.
	bool clips() const { return cuts; }

	/// Draws the node itself, without its children.
	virtual void draw(Renderer&, const DrawState&) {}
	/// Draws what lies over the children.
	virtual void drawOver(Renderer&, const DrawState&) {}

protected:
	friend class Stage;

	void setClips(bool clips) { cuts = clips; }
	/// Takes a touch that began here; calls the listener.
	virtual void touched(TouchPhase phase, Touch& touch);
	/// Shifts everything that stands in the node, without changing the positions there.
	void setShift(Vec2 distance) { ownShift = distance; }
	/// A node was put into this one or taken out, other than by setting its z.
	virtual void childAdded(Node&) {}
	virtual void childRemoved(Node&) {}
	/// Whether a child has to be drawn; a list leaves out what lies off its view.
	virtual bool needsDrawing(const Node&) const { return true; }

	/// Whether the node scrolls: it is told of every finger that comes down in it, and may take a drag for itself.
	virtual bool scrolls() const { return false; }
	/// A finger came down in the scrolling node. Returns whether it takes the touch at once: everybody else loses it.
	virtual bool fingerDown(const Touch&) { return false; }
	/// Whether a touch that began in the scrolling node is a drag of its own now; everybody else loses the touch.
	virtual bool takesOver(const Touch&) { return false; }
	/// The mouse wheel was turned over the scrolling node, up or to the right. Returns whether that was for it.
	virtual bool wheeled(Vec2) { return false; }
	/// Text that was typed, text that an input method is still composing, and a Key, while the node has the focus.
	virtual void typed(std::string_view) {}
	virtual void composing(std::string_view) {}
	virtual void keyPressed(int) {}
	virtual void focusChanged(bool) {}

private:
	struct Running {
		ActionId id;
		/// The step in which it was started; it goes on from the next one.
		uint64_t bornAt;
		Action action;
		bool stopped = false;
	};

	void insert(Ref<Node> child);
	/// Takes the node out of its parent's list.
	Ref<Node> lift();
	Ref<Node> takeOut();
	bool stands() const;
	void endActionsInside();
	/// Lets a step of time pass.
	void advance(uint64_t step);
	template <class T>
	static bool isA(const Node& node) {
		if constexpr (std::is_same_v<T, Node>)
			return true;
		else
			return dynamic_cast<const T*>(&node) != nullptr;
	}
	Ref<Node> search(std::string_view name, bool (*isKind)(const Node&)) const;
	Ref<Node> search(int tag, bool (*isKind)(const Node&)) const;
	template <class T>
	Ref<T> orMissing(Ref<Node> found, auto nameOrTag) const {
		if (found) return std::static_pointer_cast<T>(std::move(found));
		reportMissing(nameOrTag);
		return std::make_shared<T>();
	}
	void reportMissing(std::string_view name) const;
	void reportMissing(int tag) const;

	Node* ownParent = nullptr;
	std::vector<Ref<Node>> ownChildren;
	Vec2 ownPlace, ownAnchor, ownScale{1, 1}, ownShift;
	Size ownSize;
	float ownAngle = 0;
	Color ownColor;
	int ownZ = 0, ownTag = 0;
	std::string ownName;
	bool ownVisible = true, colourless = false, adding = false;
	bool reacts = false, passes = false, endsAnywhere = false, cuts = false;
	bool advancing = false;
	Vec2 lastStart;
	TouchHandler handler;
	std::vector<std::unique_ptr<Running>> actions;
	/// The stage that steps this node's actions, while there are any.
	Stage* steppedBy = nullptr;
};

} // namespace engine
