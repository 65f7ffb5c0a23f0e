/*
 * Builds the actions that nodes run. A few kinds of Body do the work, and the functions at the end
 * pack them into Action objects, most of them through gradual() or callWithNode(). Seconds flow
 * down through advance(), and what an action didn't need flows back as its result, so that the
 * next one can begin within the same step; -1 says that it is still going on. start() has to come
 * before advance(), as it resets the counters and takes the node's state of that moment.
 */
#include "engine/scene/Action.h"

#include "engine/base/Curve.h"
#include "engine/base/Errors.h"
#include "engine/base/Singletons.h"
#include "engine/scene/Node.h"
#include "engine/scene/Stage.h"

#include <numbers>

namespace engine {

namespace {

/// Sums of steps miss whole durations by less than this.
constexpr double tolerance = 1e-6;

float onCourse(Ease ease, float t) {
	constexpr float pi = std::numbers::pi_v<float>;
	switch (ease) {
	case Ease::SineIn:
		return 1 - std::cos(t * pi / 2);
	case Ease::SineOut:
		return std::sin(t * pi / 2);
	case Ease::SineInOut:
		return (1 - std::cos(t * pi)) / 2;
	case Ease::ExponentialOut:
		// At t = 1 the formula would give 1 - 1/1024, so the end is set apart to reach 1 exactly.
		return t >= 1 ? 1 : 1 - std::exp2(-10 * t);
	case Ease::Linear:
		break;
	}
	return t;
}

// Hands the eased share of the passed time to a Change. The Change is made anew at each start, so
// a repeated action begins from where the node is then.
class Gradual : public Action::Body {
public:
	Gradual(double time, std::function<Change(Node&)> function)
	    : duration(time)
	    , prepare(std::move(function)) {}

	void start(Node& node) override {
		passed = 0;
		change = prepare(node);
	}

	// With a duration of 0.2, 0.15 passed and a step of 0.1, the change gets 1 and 0.05 seconds
	// are returned. The last call gets exactly 1 on whatever course, so end values are met without
	// rounding errors. A duration of 0 is over at once and never reaches the division.
	double advance(Node&, double seconds) override {
		passed += seconds;
		const bool over = passed + tolerance >= duration;
		if (change) {
			the<Stage>().showStep();
			change(over ? 1 : onCourse(course, static_cast<float>(passed / duration)));
		}
		// Within the tolerance passed may still be a little below duration; a negative rest would
		// be read as not ended.
		return over ? std::max(0.0, passed - duration) : -1;
	}

	void ease(Ease ease) override { course = ease; }

private:
	double duration, passed = 0;
	std::function<Change(Node&)> prepare;
	Change change;
	Ease course = Ease::Linear;
};

// Takes no time: the whole step is returned for whatever follows.
class Call : public Action::Body {
public:
	explicit Call(std::function<void(Node&)> newFunction)
	    : function(std::move(newFunction)) {}
	void start(Node&) override {}
	double advance(Node& node, double seconds) override {
		the<Errors>().guard([&] { function(node); });
		return seconds;
	}

private:
	std::function<void(Node&)> function;
};

class Repeat : public Action::Body {
public:
	/// Less than 0 times is for ever, and then it moves with every so many steps.
	Repeat(int count, Action newAction, uint64_t newPace = 1)
	    : times(count)
	    , pace(newPace)
	    , action(std::move(newAction)) {}

	// Zero times never starts the action, and advance() then returns all its seconds.
	void start(Node& node) override {
		left = times;
		if (left != 0) action.start(node);
	}

	// An endless one gathers the seconds of the steps that it sits out and passes them on in one
	// sum, so it keeps its speed while it moves less often.
	double advance(Node& node, double seconds) override {
		if (times < 0) {
			waited += seconds;
			if (the<Stage>().offBeat(pace)) return -1;
			seconds = std::exchange(waited, 0);
		}
		while (left != 0) {
			double rest = action.advance(node, seconds);
			if (rest < 0) return -1;
			// Only a positive count goes down; -1 stays as it is, so an endless action never
			// leaves here.
			if (left > 0 && --left == 0) return rest;
			action.start(node);
			// A round that took no time waits for the next step, or it would never come to an end.
			if (rest >= seconds) return -1;
			// What a round leaves over goes into the next: rounds of 0.1 seconds given 0.25 end
			// twice, with 0.15 and 0.05 left, and the third is then halfway.
			seconds = rest;
		}
		return seconds;
	}

	void ease(Ease ease) override { action.ease(ease); }

private:
	int times, left = 0;
	uint64_t pace;
	double waited = 0;
	Action action;
};

class Sequence : public Action::Body {
public:
	explicit Sequence(std::vector<Action> newActions)
	    : actions(std::move(newActions)) {}

	void start(Node& node) override {
		current = 0;
		if (!actions.empty()) actions.front().start(node);
	}

	// An action is started only when the one before has ended, so it sees the node as that one
	// left it. Given 0.25 seconds, a first action of 0.1 leaves 0.15 to the second. An empty
	// sequence ends at once and returns everything.
	double advance(Node& node, double seconds) override {
		while (current < actions.size()) {
			seconds = actions[current].advance(node, seconds);
			if (seconds < 0) return -1;
			if (++current < actions.size()) actions[current].start(node);
		}
		return seconds;
	}

	void ease(Ease ease) override {
		for (auto& action : actions) action.ease(ease);
	}

private:
	std::vector<Action> actions;
	size_t current = 0;
};

class Together : public Action::Body {
public:
	explicit Together(std::vector<Action> newActions)
	    : actions(std::move(newActions))
	    , done(actions.size()) {}

	void start(Node& node) override {
		// Needed for repeats: actions marked as done would otherwise be skipped in the next round.
		std::fill(done.begin(), done.end(), false);
		for (auto& action : actions) action.start(node);
	}

	// Each action gets the full step, and the smallest rest counts, which is that of the longest:
	// actions of 0.1 and 0.2 given 0.25 leave 0.15 and 0.05, so 0.05 is returned. Those that ended
	// in earlier steps are left out and don't touch the rest.
	double advance(Node& node, double seconds) override {
		double left = seconds;
		bool all = true;
		for (size_t i = 0; i < actions.size(); ++i) {
			if (done[i]) continue;
			double rest = actions[i].advance(node, seconds);
			done[i] = rest >= 0;
			all = all && done[i];
			left = std::min(left, rest);
		}
		return all ? left : -1;
	}

	void ease(Ease ease) override {
		for (auto& action : actions) action.ease(ease);
	}

private:
	std::vector<Action> actions;
	std::vector<bool> done;
};

Action callWithNode(std::function<void(Node&)> function) { return Action(std::make_unique<Call>(std::move(function))); }

float between(float from, float to, float t) { return from + (to - from) * t; }

} // namespace

Action gradual(double duration, std::function<Change(Node&)> prepare) {
	return Action(std::make_unique<Gradual>(duration, std::move(prepare)));
}

// The start is read when the action starts, not when it is built. Each step sets the whole
// position, so of two such moves at once the one advanced later wins.
Action moveTo(double duration, Vec2 end) {
	return gradual(duration, [end](Node& node) -> Change {
		return [&node, end, start = node.position()](float t) { node.setPosition(start + (end - start) * t); };
	});
}

Action moveBy(double duration, Vec2 distance) {
	return gradual(duration, [distance](Node& node) -> Change {
		// Only the difference is added, so that several moves at once add up.
		return [&node, distance, before = 0.f](float t) mutable {
			// For a distance of 10, going from t = 0.3 to 0.5 adds 2.
			node.setPosition(node.position() + distance * (t - before));
			before = t;
		};
	});
}

Action bezierTo(double duration, Vec2 control1, Vec2 control2, Vec2 end) {
	return gradual(duration, [=](Node& node) -> Change {
		return [=, &node, start = node.position()](float t) {
			node.setPosition(bezier(t, start, control1, control2, end));
		};
	});
}

Action scaleTo(double duration, float scale) { return scaleTo(duration, Vec2{scale, scale}); }

Action scaleTo(double duration, Vec2 end) {
	return gradual(duration, [end](Node& node) -> Change {
		return [&node, end, start = node.scale()](float t) { node.setScale(start + (end - start) * t); };
	});
}

Action rotateTo(double duration, float end) {
	return gradual(duration, [end](Node& node) -> Change {
		return [&node, end, start = node.rotation()](float t) { node.setRotation(between(start, end, t)); };
	});
}

// Adds differences like moveBy(), so other turns at the same time are kept.
Action rotateBy(double duration, float distance) {
	return gradual(duration, [distance](Node& node) -> Change {
		return [&node, distance, before = 0.f](float t) mutable {
			node.setRotation(node.rotation() + distance * (t - before));
			before = t;
		};
	});
}

Action fadeTo(double duration, int opacity) {
	return gradual(duration, [opacity](Node& node) -> Change {
		return [&node, opacity, start = node.opacity()](float t) {
			node.setOpacity(
			    static_cast<int>(std::lround(between(static_cast<float>(start), static_cast<float>(opacity), t))));
		};
	});
}

Action fadeIn(double duration) { return fadeTo(duration, 255); }
Action fadeOut(double duration) { return fadeTo(duration, 0); }

Action tintTo(double duration, Color end) {
	return gradual(duration, [end](Node& node) -> Change {
		return [&node, end, start = node.tint()](float t) {
			// The share stays between 0 and 1, so the result lies between both parts and fits a
			// byte.
			auto part = [t](uint8_t from, uint8_t to) {
				return static_cast<uint8_t>(std::lround(between(from, to, t)));
			};
			node.setTint({part(start.r, end.r), part(start.g, end.g), part(start.b, end.b)});
		};
	});
}

Action blink(double duration, int times) {
	return gradual(duration, [times](Node& node) -> Change {
		return [&node, times, before = node.visible()](float t) {
			float round = t * static_cast<float>(times);
			node.setVisible(t >= 1 ? before : round - std::floor(round) > 0.5f);
		};
	});
}

// An empty Change makes Gradual count the time and nothing else.
Action delay(double duration) {
	return gradual(duration, [](Node&) { return Change(); });
}

Action call(std::function<void()> function) {
	return callWithNode([function = std::move(function)](Node&) { function(); });
}

Action show() {
	return callWithNode([](Node& node) { node.setVisible(true); });
}

Action hide() {
	return callWithNode([](Node& node) { node.setVisible(false); });
}

// When this runs within the node's own walk, the actions are only marked as stopped, so this
// function stays whole until it returns.
Action removeSelf() {
	return callWithNode([](Node& node) { node.remove(); });
}

// Sequences, groups and repeats pass the course on, so each gradual part inside is eased by
// itself, not the whole.
Action eased(Ease ease, Action action) {
	action.ease(ease);
	return action;
}

// Negative counts become 0, as Repeat takes them for endless.
Action repeat(int times, Action action) {
	return Action(std::make_unique<Repeat>(std::max(0, times), std::move(action)));
}

Action forever(Action action, uint64_t pace) { return Action(std::make_unique<Repeat>(-1, std::move(action), pace)); }

Action sequence(std::vector<Action> actions) { return Action(std::make_unique<Sequence>(std::move(actions))); }

Action together(std::vector<Action> actions) { return Action(std::make_unique<Together>(std::move(actions))); }

} // namespace engine
