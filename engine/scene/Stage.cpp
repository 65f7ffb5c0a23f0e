#include "engine/scene/Stage.h"

#include "engine/graphics/Renderer.h"

namespace engine {

Stage::Stage()
    : top(make<Node>()) {
	top->setSize(designSize);
	top->setName("screen");
}

Stage::~Stage() {
	// Nodes that outlive the stage must not tell it of their end.
	for (Node* node : active)
		if (node) node->steppedBy = nullptr;
	active.clear();
	top->removeChildren();
}

void Stage::pass(double seconds) {
	constexpr int mostSteps = 10;
	rest += seconds;
	int count = static_cast<int>((rest + 1e-9) / stepLength);
	rest = count > mostSteps ? 0 : std::max(0.0, rest - count * stepLength);
	for (int i = 0; i < std::min(count, mostSteps); ++i) step();
}

void Stage::step() {
	++steps;
	if (!offBeat()) showStep();
	if (!focus()) setFocus(nullptr);
	for (size_t i = 0; i < active.size(); ++i) {
		if (!active[i] || !active[i]->stands()) continue;
		if (Ref<Node> node = active[i]->weak_from_this().lock()) node->advance(steps);
	}
	std::erase_if(active, [](Node* node) {
		if (node && !node->actions.empty()) return false;
		if (node) node->steppedBy = nullptr;
		return true;
	});
}

void Stage::draw(Renderer& renderer) { draw(renderer, *top, {}, {}); }

void Stage::draw(Renderer& renderer, Node& node, const Transform& around, Color color) {
	if (node.ownVisible) drawHidden(renderer, node, around, color);
}

void Stage::drawHidden(Renderer& renderer, Node& node, const Transform& around, Color color) {
	DrawState state{around.after(node.toParent()), color.times(node.ownColor), node.colourless, node.adding};
	if (state.color.a == 0 || state.transform.determinant() == 0) return;
	if (node.cuts) renderer.pushClip(state.transform.bounds({0, 0, node.ownSize.width, node.ownSize.height}));
	auto child = node.ownChildren.begin();
	auto drawChild = [&] {
		if (node.needsDrawing(**child)) draw(renderer, **child, state.transform, state.color);
	};
	for (; child != node.ownChildren.end() && (*child)->ownZ < 0; ++child) drawChild();
	node.draw(renderer, state);
	for (; child != node.ownChildren.end(); ++child) drawChild();
	node.drawOver(renderer, state);
	if (node.cuts) renderer.popClip();
}

bool Stage::begin(const Ref<Node>& node, const Transform& around, Press& press) {
	if (!node->ownVisible) return false;
	Transform transform = around.after(node->toParent());
	bool inside =
	    Rect{0, 0, node->ownSize.width, node->ownSize.height}.contains(transform.inverse().apply(press.touch.start));
	// Where a window is larger, nobody touches what waits beside the screen.
	if ((node->cuts || node == top) && !inside) return false;

	// A listener may change the list that is being walked.
	std::vector<Ref<Node>> children = node->ownChildren;
	auto behind =
	    std::partition_point(children.begin(), children.end(), [](const auto& child) { return child->ownZ < 0; });
	bool taken = false;
	for (auto child = children.end(); child != behind && !taken;) taken = begin(*--child, transform, press);
	if (!taken && node->reacts && inside) {
		press.takers.push_back(node);
		press.touch.passOn = node->passes;
		if (!press.silent) {
			node->lastStart = press.touch.start;
			node->touched(TouchPhase::Began, press.touch);
		}
		taken = !press.touch.passOn;
	}
	for (auto child = behind; child != children.begin() && !taken;) taken = begin(*--child, transform, press);
	if (inside && node->scrolls()) press.scrollers.push_back(node);
	return taken;
}

void Stage::touchDown(int finger, Vec2 point) {
	showStep();
	touchLost(finger);
	Press press{{finger, point, point, point}, {}, {}};
	begin(top, {}, press);

	Ref<Node> typing = focused.lock();
	auto isTyping = [&](const auto& taker) { return taker.lock() == typing; };
	if (typing && std::none_of(press.takers.begin(), press.takers.end(), isTyping)) setFocus(nullptr);

	for (auto& candidate : std::vector(press.scrollers)) {
		Ref<Node> scroller = candidate.lock();
		if (!scroller || !scroller->fingerDown(press.touch)) continue;
		takeOver(press, scroller);
		break;
	}
	presses[finger] = std::move(press);
}

void Stage::takeOver(Press& press, const Ref<Node>& scroller) {
	auto losers = std::exchange(press.takers, {scroller});
	press.scrollers.clear();
	bool had = false;
	for (auto& loser : losers) {
		Ref<Node> node = loser.lock();
		if (node == scroller)
			had = true;
		else if (node)
			node->touched(TouchPhase::Cancelled, press.touch);
	}
	if (!had) scroller->touched(TouchPhase::Began, press.touch);
}

void Stage::touchMove(int finger, Vec2 point) {
	auto found = presses.find(finger);
	if (found == presses.end()) return;
	showStep();
	Touch& touch = found->second.touch;
	touch.previous = touch.position;
	touch.position = point;

	for (auto& candidate : found->second.scrollers) {
		Ref<Node> scroller = candidate.lock();
		if (!scroller || !scroller->takesOver(touch)) continue;
		takeOver(found->second, scroller);
		break;
	}

	// A listener may end the touch, and with it the list of its takers.
	auto takers = found->second.takers;
	Touch copy = touch;
	for (auto& taker : takers)
		if (Ref<Node> node = taker.lock()) node->touched(TouchPhase::Moved, copy);
}

void Stage::touchUp(int finger, Vec2 point) {
	auto found = presses.find(finger);
	if (found == presses.end()) return;
	showStep();
	found->second.touch.previous = found->second.touch.position;
	found->second.touch.position = point;
	finish(finger, true);
}

void Stage::touchLost(int finger) { finish(finger, false); }

void Stage::touchesLost() {
	while (!presses.empty()) touchLost(presses.begin()->first);
}

void Stage::touchesLost(Node& node) {
	std::vector<Touch> lost;
	for (auto& [finger, press] : presses)
		if (std::erase_if(press.takers, [&](const auto& taker) { return taker.lock().get() == &node; }) > 0)
			lost.push_back(press.touch);
	for (Touch& touch : lost) node.touched(TouchPhase::Cancelled, touch);
}

void Stage::finish(int finger, bool lifted) {
	auto found = presses.find(finger);
	if (found == presses.end()) return;
	Press press = std::move(found->second);
	presses.erase(found);
	for (auto& taker : press.takers) {
		Ref<Node> node = taker.lock();
		if (!node) continue;
		bool counts = lifted && node->reacts && node->visibleOnScreen() &&
		              (node->endsAnywhere || node->covers(press.touch.position));
		node->touched(counts ? TouchPhase::Ended : TouchPhase::Cancelled, press.touch);
	}
}

void Stage::wheel(Vec2 point, Vec2 notches) {
	Press press{{0, point, point, point}, {}, {}, true};
	begin(top, {}, press);
	for (auto& candidate : press.scrollers)
		if (Ref<Node> scroller = candidate.lock(); scroller && scroller->wheeled(notches)) return;
}

Ref<Node> Stage::reached(Vec2 point) {
	Press press{{0, point, point, point}, {}, {}, true};
	begin(top, {}, press);
	return press.takers.empty() ? nullptr : press.takers.front().lock();
}

void Stage::setFocus(const Ref<Node>& node) {
	Ref<Node> before = focused.lock();
	if (before == node) return;
	focused = node;
	if (before) before->focusChanged(false);
	if (node) node->focusChanged(true);
}

Ref<Node> Stage::focus() const {
	Ref<Node> node = focused.lock();
	return node && node->visibleOnScreen() ? node : nullptr;
}

void Stage::type(std::string_view text) {
	if (Ref<Node> node = focus()) node->typed(text);
}

void Stage::compose(std::string_view text) {
	if (Ref<Node> node = focus()) node->composing(text);
}

void Stage::pressKey(int key) {
	if (Ref<Node> node = focus()) node->keyPressed(key);
}

} // namespace engine
