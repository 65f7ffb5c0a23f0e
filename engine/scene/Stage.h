#pragma once

#include "engine/scene/Node.h"

#include <map>
#include <utility>

namespace engine {

/// The screen: the tree of all nodes that stand on it, their time and their touches. Reached as the<Stage>().
class Stage {
public:
	/// Time advances in steps of this many seconds.
	static constexpr double stepLength = 0.02;
	static constexpr Size designSize = engine::designSize;

	Stage();
	~Stage();

	/// The node that everything on the screen stands in.
	Node& root() { return *top; }

	/// Lets real time pass: as many whole steps as fit, up to a cap; the rest is kept for the next call.
	void pass(double seconds);
	/// One step of all actions and timers.
	void step();
	/// Seconds of steps since the start.
	double time() const { return static_cast<double>(steps) * stepLength; }

	/// Whether what moves only with every so many steps rests in this one. What never ends moves with every second: as
	/// all of it moves in the same steps, the pictures between cost nothing.
	bool offBeat(uint64_t every = 2) const { return steps % every != 0; }

	/// Asks for a picture of the current step. Every second one gets one anyway, which is enough for all that never
	/// ends, and for news; what moves for a moment moves smoothly.
	void showStep() { unseen = true; }
	/// Whether a picture is due, once for each.
	bool takeUnseen() { return std::exchange(unseen, false); }

	void draw(Renderer& renderer);
	/// Draws a node as if it were visible, in the space and with the colour of its parent.
	void drawHidden(Renderer& renderer, Node& node, const Transform& around, Color color);

	/// A finger came down, moved, was lifted, or was lost; points in design units.
	void touchDown(int finger, Vec2 point);
	void touchMove(int finger, Vec2 point);
	void touchUp(int finger, Vec2 point);
	void touchLost(int finger);
	/// All fingers were lost, as when the player turned to another window.
	void touchesLost();
	/// A node loses the touches that it has taken.
	void touchesLost(Node& node);
	/// The mouse wheel was turned by some notches over a point, up or to the right.
	void wheel(Vec2 point, Vec2 notches);

	/// The node that a touch at a point would reach first, without touching it; nothing when none would.
	Ref<Node> reached(Vec2 point);

	/// Gives what is typed to a node, or to none. A touch elsewhere takes the focus away.
	void setFocus(const Ref<Node>& node);
	/// The node that gets what is typed; none while it can't be seen.
	Ref<Node> focus() const;
	void type(std::string_view text);
	void compose(std::string_view text);
	/// One of the keys of Key.h.
	void pressKey(int key);

private:
	friend class Node;

	struct Press {
		Touch touch;
		/// The nodes that got the touch, topmost first.
		std::vector<std::weak_ptr<Node>> takers;
		/// What could take the touch over, innermost first.
		std::vector<std::weak_ptr<Node>> scrollers;
		/// Only looks who would get the touch.
		bool silent = false;
	};

	void draw(Renderer& renderer, Node& node, const Transform& around, Color color);
	bool begin(const Ref<Node>& node, const Transform& around, Press& press);
	/// Gives a touch to a scrolling node alone.
	void takeOver(Press& press, const Ref<Node>& scroller);
	void finish(int finger, bool lifted);

	Ref<Node> top;
	uint64_t steps = 0;
	double rest = 0;
	bool unseen = true;
	ActionId lastId = 0;
	/// Nodes with actions; emptied places are nothing until the step ends.
	std::vector<Node*> active;
	std::map<int, Press> presses;
	std::weak_ptr<Node> focused;
};

} // namespace engine
