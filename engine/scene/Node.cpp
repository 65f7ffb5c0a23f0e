#include "engine/scene/Node.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/scene/Stage.h"

#include <deque>
#include <numbers>

namespace engine {

namespace {

/// Calls a function again and again, at most once a step.
class Timer : public Action::Body {
public:
	Timer(double seconds, std::function<void()> newFunction, bool atOnce)
	    : interval(seconds)
	    , passed(atOnce ? seconds : 0)
	    , function(std::move(newFunction)) {}

	void start(Node&) override {}

	double advance(Node&, double seconds) override {
		// A first call at once doesn't shorten the time to the second one.
		passed = passed == interval ? interval : passed + seconds;
		if (passed + 1e-6 < interval) return -1;
		passed = interval > 0 ? std::fmod(passed + 1e-6, interval) - 1e-6 : 0;
		the<Errors>().guard(function);
		return -1;
	}

private:
	double interval, passed;
	std::function<void()> function;
};

} // namespace

Node::~Node() {
	if (steppedBy) std::replace(steppedBy->active.begin(), steppedBy->active.end(), this, static_cast<Node*>(nullptr));
	for (auto& child : inside) {
		child->above = nullptr;
		// Children that somebody else keeps end their actions as if they had been removed.
		if (child.use_count() > 1) child->endActionsInside();
	}
}

Rect Node::frame() const {
	float width = extent.width * scaling.x, height = extent.height * scaling.y;
	return {place.x - width * anchorPoint.x, place.y - height * anchorPoint.y, width, height};
}

bool Node::visibleOnScreen() const {
	for (const Node* node = this; node; node = node->above)
		if (!node->shown) return false;
	return stands();
}

bool Node::stands() const {
	const Node* node = this;
	while (node->above) node = node->above;
	return node == &the<Stage>().root();
}

void Node::setGrey(bool grey) {
	colourless = grey;
	for (auto& child : inside) child->setGrey(grey);
}

void Node::add(const Ref<Node>& child, int z) {
	for (const Node* node = this; node; node = node->above)
		if (node == child.get()) return log("A node can't stand in itself: {}", child->label);
	Ref<Node> kept = child;
	if (child->above) child->takeOut();
	child->above = this;
	child->depth = z;
	insert(std::move(kept));
	childAdded(*child);
}

void Node::insert(Ref<Node> child) {
	auto spot = std::upper_bound(inside.begin(), inside.end(), child->depth,
	                             [](int z, const Ref<Node>& other) { return z < other->depth; });
	inside.insert(spot, std::move(child));
}

Ref<Node> Node::lift() {
	auto& siblings = above->inside;
	auto found = std::find_if(siblings.begin(), siblings.end(), [&](const auto& node) { return node.get() == this; });
	Ref<Node> self = std::move(*found);
	siblings.erase(found);
	return self;
}

Ref<Node> Node::takeOut() {
	if (!above) return shared_from_this();
	Ref<Node> self = lift();
	std::exchange(above, nullptr)->childRemoved(*this);
	return self;
}

void Node::remove() {
	if (!above) return;
	Ref<Node> self = takeOut();
	endActionsInside();
}

Ref<Node> Node::detach() { return takeOut(); }

void Node::removeChildren() {
	while (!inside.empty()) Ref<Node>(inside.back())->remove();
}

void Node::setZ(int z) {
	depth = z;
	if (above) above->insert(lift());
}

Ref<Node> Node::search(const std::function<bool(const Node&)>& question) const {
	std::deque<const Node*> waiting{this};
	while (!waiting.empty()) {
		const Node* node = waiting.front();
		waiting.pop_front();
		for (const auto& child : node->inside) {
			if (question(*child)) return child;
			waiting.push_back(child.get());
		}
	}
	return nullptr;
}

void Node::reportMissing(std::string_view missing) const {
	const Node* layout = this;
	while (layout->label.empty() && layout->above) layout = layout->above;
	log("\"{}\" has no widget \"{}\" of the kind asked for.", layout->label, missing);
}

Transform Node::toParent() const {
	float sine = 0, cosine = 1;
	if (angle != 0) {
		float turn = angle * std::numbers::pi_v<float> / 180;
		sine = std::sin(turn);
		cosine = std::cos(turn);
	}
	Transform result{cosine * scaling.x, -sine * scaling.x, sine * scaling.y, cosine * scaling.y, 0, 0};
	Vec2 offset = result.apply({extent.width * anchorPoint.x, extent.height * anchorPoint.y});
	result.x = place.x - offset.x;
	result.y = place.y - offset.y;
	if (above) {
		result.x += above->shift.x;
		result.y += above->shift.y;
	}
	return result;
}

Transform Node::toScreen() const {
	Transform result = toParent();
	for (const Node* node = above; node; node = node->above) result = node->toParent().after(result);
	return result;
}

bool Node::covers(Vec2 screen) const { return Rect{0, 0, extent.width, extent.height}.contains(fromScreen(screen)); }

ActionId Node::run(Action action) {
	auto& stage = the<Stage>();
	ActionId id = ++stage.lastId;
	auto running = std::make_unique<Running>(Running{id, stage.steps, std::move(action)});
	running->action.start(*this);
	actions.push_back(std::move(running));
	if (!steppedBy) {
		steppedBy = &stage;
		stage.active.push_back(this);
	}
	return id;
}

ActionId Node::every(double seconds, std::function<void()> function, bool atOnce) {
	return run(Action(std::make_unique<Timer>(seconds, std::move(function), atOnce)));
}

ActionId Node::after(double seconds, std::function<void()> function) {
	return run(sequence(delay(seconds), call(std::move(function))));
}

void Node::stop(ActionId id) {
	for (size_t i = 0; i < actions.size(); ++i) {
		if (actions[i]->id != id) continue;
		actions[i]->stopped = true;
		if (!advancing) actions.erase(actions.begin() + static_cast<std::ptrdiff_t>(i));
		return;
	}
}

void Node::stopActions() {
	for (auto& running : actions) running->stopped = true;
	if (!advancing) actions.clear();
}

bool Node::running(ActionId id) const {
	return std::any_of(actions.begin(), actions.end(),
	                   [id](const auto& running) { return running->id == id && !running->stopped; });
}

void Node::endActionsInside() {
	stopActions();
	for (auto& child : inside) child->endActionsInside();
}

void Node::advance(double seconds, uint64_t step) {
	// What an action's function stops, also its own action, stays whole until the walk is over.
	struct Walk {
		Node& node;
		explicit Walk(Node& walked)
		    : node(walked) {
			node.advancing = true;
		}
		~Walk() {
			node.advancing = false;
			std::erase_if(node.actions, [](const auto& running) { return running->stopped; });
		}
	} walk(*this);
	for (size_t i = 0; i < actions.size(); ++i) {
		Running& running = *actions[i];
		if (running.stopped || running.bornAt == step) continue;
		if (running.action.advance(*this, seconds) >= 0) running.stopped = true;
	}
}

void Node::onTouch(TouchHandler newHandler) {
	handler = std::move(newHandler);
	reacts = true;
}

void Node::touched(TouchPhase phase, Touch& touch) {
	// The listener may put another one in its place.
	if (auto current = handler) the<Errors>().guard([&] { current(*this, phase, touch); });
}

} // namespace engine
