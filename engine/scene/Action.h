#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <functional>
#include <memory>
#include <vector>

namespace engine {

class Node;

/// The course of a value from 0 to 1 over an action's time.
enum class Ease { Linear, SineIn, SineOut, SineInOut, ExponentialOut };

/// Something that a node does over time: node->run(sequence(moveTo(0.2, {10, 20}), fadeOut(0.5), removeSelf())).
/// An action belongs to the node that runs it, and ends with it. Durations are seconds.
class Action {
public:
	/// One kind of action. Derive from it for a new one.
	class Body {
	public:
		virtual ~Body() = default;
		/// Called before the first advance, and again each time the action is repeated.
		virtual void start(Node& node) = 0;
		/// Goes on by some seconds; returns what was left of them when the action ended, or less than 0 if it hasn't.
		virtual double advance(Node& node, double seconds) = 0;
		/// Puts the changes on another course; what changes nothing gradually stays as it is.
		virtual void ease(Ease) {}
	};

	explicit Action(std::unique_ptr<Body> newBody)
	    : body(std::move(newBody)) {}

	void start(Node& node) { body->start(node); }
	double advance(Node& node, double seconds) { return body->advance(node, seconds); }
	void ease(Ease ease) { body->ease(ease); }

private:
	std::unique_ptr<Body> body;
};

/// A gradual change, told by the eased share of its time that has passed, from 0 to 1; none only waits.
using Change = std::function<void(float)>;
/// Runs the change that the given function makes of the node as it is at the start; the base of all gradual actions.
Action gradual(double duration, std::function<Change(Node&)> prepare);

Action moveTo(double duration, Vec2 position);
Action moveBy(double duration, Vec2 distance);
/// Moves along a cubic Bézier curve that starts where the node is.
Action bezierTo(double duration, Vec2 control1, Vec2 control2, Vec2 end);
Action scaleTo(double duration, float scale);
Action scaleTo(double duration, Vec2 scale);
/// Angles in degrees, clockwise.
Action rotateTo(double duration, float angle);
Action rotateBy(double duration, float angle);
/// Opacity from 0 to 255.
Action fadeTo(double duration, int opacity);
Action fadeIn(double duration);
Action fadeOut(double duration);
Action tintTo(double duration, Color tint);
/// Disappears and comes back a number of times.
Action blink(double duration, int times);

Action delay(double duration);
Action call(std::function<void()> function);
Action show();
Action hide();
Action removeSelf();

/// The same change on another course.
Action eased(Ease ease, Action action);
Action repeat(int times, Action action);
/// Moves with every second step of time only, or with fewer where that is enough: it decorates screens that may stand
/// for hours.
Action forever(Action action, uint64_t pace = 2);
Action sequence(std::vector<Action> actions);
/// All at once; ends with the longest.
Action together(std::vector<Action> actions);

template <class... More>
Action sequence(Action first, More... more) {
	std::vector<Action> all;
	all.push_back(std::move(first));
	(all.push_back(std::move(more)), ...);
	return sequence(std::move(all));
}

template <class... More>
Action together(Action first, More... more) {
	std::vector<Action> all;
	all.push_back(std::move(first));
	(all.push_back(std::move(more)), ...);
	return together(std::move(all));
}

} // namespace engine
