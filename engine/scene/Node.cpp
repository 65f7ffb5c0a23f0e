/*
 * Keeps the tree of nodes, turns their places into transforms and steps their actions. Parents
 * hold their children by Ref, while a child knows its parent by a plain pointer, so whatever takes
 * a node out of a list has to keep both in step. run() enters the node in the stage's active list,
 * and advance() then walks its actions. Callbacks may change all this at any time: actions are
 * therefore marked while a walk goes on and erased after it, and nodes are held by a Ref while
 * they are taken out.
 */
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

	// Never reports an end, so a timer runs until it is stopped.
	double advance(Node&, double seconds) override {
		// A first call at once doesn't shorten the time to the second one.
		passed = passed == interval ? interval : passed + seconds;
		if (passed + 1e-6 < interval) return -1;
		// Keeps the part of the interval that has begun but drops missed calls: with an interval
		// of 1 and 2.5 passed there is one call, and 0.5 stays. An interval of 0 calls at every
		// step and must not reach fmod.
		passed = interval > 0 ? std::fmod(passed + 1e-6, interval) - 1e-6 : 0;
		the<Errors>().guard(function);
		return -1;
	}

private:
	double interval, passed;
	std::function<void()> function;
};

} // namespace

Node::Node() = default;

Node::~Node() {
	// The entry is emptied, not erased, so the other nodes keep their places in the list.
	if (steppedBy) std::replace(steppedBy->active.begin(), steppedBy->active.end(), this, static_cast<Node*>(nullptr));
	for (auto& child : ownChildren) {
		// Children held elsewhere live on and would point to a dead parent.
		child->ownParent = nullptr;
		// Children that somebody else keeps end their actions as if they had been removed.
		if (child.use_count() > 1) child->endActionsInside();
	}
}

Rect Node::frame() const {
	float width = ownSize.width * ownScale.x, height = ownSize.height * ownScale.y;
	return {ownPlace.x - width * ownAnchor.x, ownPlace.y - height * ownAnchor.y, width, height};
}

bool Node::visibleOnScreen() const {
	for (const Node* node = this; node; node = node->ownParent)
		if (!node->ownVisible) return false;
	return stands();
}

bool Node::stands() const {
	const Node* node = this;
	while (node->ownParent) node = node->ownParent;
	return node == &the<Stage>().root();
}

// Each node has a flag of its own, so this reaches what stands in it now, not what is added later.
void Node::setGrey(bool grey) {
	colourless = grey;
	for (auto& child : ownChildren) child->setGrey(grey);
}

void Node::add(const Ref<Node>& child, int z) {
	// A node put into itself or its own descendant would close a ring of Refs and make the walks
	// up the tree endless.
	for (const Node* node = this; node; node = node->ownParent)
		if (node == child.get()) return log("A node can't stand in itself: {}", child->ownName);
	// The argument may be the very entry in the old parent's list that takeOut() erases.
	Ref<Node> kept = child;
	if (child->ownParent) child->takeOut();
	child->ownParent = this;
	child->ownZ = z;
	insert(std::move(kept));
	childAdded(*child);
}

// Keeps the list sorted by z and puts the child after its equals: a new 0 among 0, 0, 1 gets index
// 2.
void Node::insert(Ref<Node> child) {
	auto spot = std::upper_bound(ownChildren.begin(), ownChildren.end(), child->ownZ,
	                             [](int z, const Ref<Node>& other) { return z < other->ownZ; });
	ownChildren.insert(spot, std::move(child));
}

// Needs a parent. It leaves ownParent set, so that setZ() can put the node straight back.
Ref<Node> Node::lift() {
	auto& siblings = ownParent->ownChildren;
	auto found = std::find_if(siblings.begin(), siblings.end(), [&](const auto& node) { return node.get() == this; });
	Ref<Node> self = std::move(*found);
	siblings.erase(found);
	return self;
}

Ref<Node> Node::takeOut() {
	if (!ownParent) return shared_from_this();
	Ref<Node> self = lift();
	// The old parent is told when the node is already out of its list and has no parent.
	std::exchange(ownParent, nullptr)->childRemoved(*this);
	return self;
}

void Node::remove() {
	if (!ownParent) return;
	// This may be the last Ref; without it the node could die before its actions are ended.
	Ref<Node> self = takeOut();
	endActionsInside();
}

Ref<Node> Node::detach() { return takeOut(); }

// Copies the Ref and looks at the list anew each time, as remove() changes it.
void Node::removeChildren() {
	while (!ownChildren.empty()) Ref<Node>(ownChildren.back())->remove();
}

void Node::setZ(int z) {
	ownZ = z;
	// Doesn't go through add(), so the parent hears of no child added or removed.
	if (ownParent) ownParent->insert(lift());
}

// Goes level by level, so the nearest match comes first. The node itself isn't asked.
Ref<Node> Node::search(const std::function<bool(const Node&)>& question) const {
	std::deque<const Node*> waiting{this};
	while (!waiting.empty()) {
		const Node* node = waiting.front();
		waiting.pop_front();
		for (const auto& child : node->ownChildren) {
			if (question(*child)) return child;
			waiting.push_back(child.get());
		}
	}
	return nullptr;
}

Ref<Node> Node::search(std::string_view name, bool (*isKind)(const Node&)) const {
	return search([&](const Node& node) { return node.ownName == name && isKind(node); });
}

Ref<Node> Node::search(int tag, bool (*isKind)(const Node&)) const {
	return search([&](const Node& node) { return node.ownTag == tag && isKind(node); });
}

void Node::reportMissing(int missing) const { reportMissing(std::to_string(missing)); }

// Climbs to the nearest node with a name, so that the message tells which layout is meant.
void Node::reportMissing(std::string_view missing) const {
	const Node* layout = this;
	while (layout->ownName.empty() && layout->ownParent) layout = layout->ownParent;
	log("\"{}\" has no widget \"{}\" of the kind asked for.", layout->ownName, missing);
}

Transform Node::toParent() const {
	float sine = 0, cosine = 1;
	if (ownAngle != 0) {
		float turn = ownAngle * std::numbers::pi_v<float> / 180;
		sine = std::sin(turn);
		cosine = std::cos(turn);
	}
	Transform result{cosine * ownScale.x, -sine * ownScale.x, sine * ownScale.y, cosine * ownScale.y, 0, 0};
	// Moves the anchor point onto the position: size 100 by 50, anchor 0.5 and scale 2 give an
	// offset of 100, 50, so a node at 300, 200 has its corner at 200, 150.
	Vec2 offset = result.apply({ownSize.width * ownAnchor.x, ownSize.height * ownAnchor.y});
	result.x = ownPlace.x - offset.x;
	result.y = ownPlace.y - offset.y;
	if (ownParent) {
		result.x += ownParent->ownShift.x;
		result.y += ownParent->ownShift.y;
	}
	return result;
}

Transform Node::toScreen() const {
	Transform result = toParent();
	for (const Node* node = ownParent; node; node = node->ownParent) result = node->toParent().after(result);
	return result;
}

bool Node::covers(Vec2 screen) const { return Rect{0, 0, ownSize.width, ownSize.height}.contains(fromScreen(screen)); }

ActionId Node::run(Action action) {
	auto& stage = the<Stage>();
	ActionId id = ++stage.lastId;
	// Held by pointer, so a Running stays in place when a function starts more actions and the
	// list grows.
	auto running = std::make_unique<Running>(Running{id, stage.steps, std::move(action)});
	running->action.start(*this);
	actions.push_back(std::move(running));
	// steppedBy tells that the node is in the active list already; a second entry would step it
	// twice.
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
		// During a walk erasing would shift the indices and could destroy the function that is
		// running.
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
	for (auto& child : ownChildren) child->endActionsInside();
}

void Node::advance(uint64_t step) {
	// What an action's function stops, also its own action, stays whole until the walk is over.
	struct Walk {
		Node& node;
		explicit Walk(Node& walked)
		    : node(walked) {
			node.advancing = true;
		}
		// Runs on every way out of the walk, also by an exception, so the node can't stay marked
		// as advancing.
		~Walk() {
			node.advancing = false;
			std::erase_if(node.actions, [](const auto& running) { return running->stopped; });
		}
	} walk(*this);
	// The size is read each time, since functions may add actions; those born in this step are
	// passed over.
	for (size_t i = 0; i < actions.size(); ++i) {
		Running& running = *actions[i];
		if (running.stopped || running.bornAt == step) continue;
		if (running.action.advance(*this, Stage::stepLength) >= 0) running.stopped = true;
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
