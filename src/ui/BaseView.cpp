/*
 * Gives views their shared life: registration with ModulesManager, showing and hiding of the root,
 * and removal of what they put on layers. Opening runs the functions gathered by shows(), then
 * starts a timer that puts a turning sign in the middle while an answer is awaited and nothing
 * else is seen there.
 */
#include "ui/BaseView.h"

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/LoadingBar.h"
#include "ui/LoadingTip.h"
#include "ui/ModulesManager.h"

namespace mirevale {

namespace {
/// Whether a node shows something at a place of the screen. Wide pictures are the ground on which that stands.
bool isSeenAt(const Node& node, const Rect& place) {
	// Pictures at least this wide on the screen don't count as something seen; labels with text,
	// buttons and loading bars count at any width.
	constexpr float widest = 400;
	const Rect own = node.toScreen().bounds({0, 0, node.size().width, node.size().height});
	const auto* label = dynamic_cast<const Label*>(&node);
	const bool isFigure = label ? !label->text().empty()
	                            : dynamic_cast<const Button*>(&node) || dynamic_cast<const LoadingBar*>(&node) ||
	                                  (dynamic_cast<const Picture*>(&node) && own.width < widest);
	return isFigure && own.meets(place) && node.visibleOnScreen();
}
} // namespace

// The list holds a bare pointer, so the destructor must take it out again.
BaseView::BaseView() { the<ModulesManager>().views.push_back(this); }

BaseView::BaseView(std::string_view layout)
    : BaseView() {
	root = loadLayout(layout);
	root->setVisible(false);
}

BaseView::~BaseView() {
	if (auto* modules = Singletons::current().find<ModulesManager>()) modules->forget(*this);
	leaveScreen();
}

void BaseView::onEnter() {
	if (root) root->setVisible(true);
	for (const auto& show : opening) show();
	if (root) lookForWaiting();
}

void BaseView::lookForWaiting() {
	// Without this, reopening a view before its old timer has ended would leave two of them
	// working on one sign.
	stop(looking);
	constexpr double pause = 0.1, patience = 1;
	looking = every(pause, [this, waited = 0.]() mutable {
		// The wait must be unbroken: a tick on which nothing is awaited sets it back to zero, and
		// the sign goes on that same tick.
		waited = isShown() && isAwaiting() ? waited + pause : 0;
		constexpr float half = 45;
		const Vec2 middle{root->size().width / 2, root->size().height / 2}, place = root->toScreen(middle);
		const Rect around{place.x - half, place.y - half, 2 * half, 2 * half};
		// The sign is left out of the search, since otherwise it could count as content and remove
		// itself on the next tick.
		const bool turns = waited >= patience && !root->search([&](const Node& node) {
			return &node != sign.get() && isSeenAt(node, around);
		});
		if (turns && !sign) {
			constexpr int above = 100;
			root->add(sign = makeTurningSign(), above);
			sign->setPosition(middle);
		} else if (!turns && sign) {
			std::exchange(sign, nullptr)->remove();
		}
		// onExit() leaves the timer running; its next tick finds the view hidden, takes the sign
		// down and only then ends.
		if (!isShown()) stop(looking);
	});
}

void BaseView::onExit() {
	if (root) root->setVisible(false);
}

void BaseView::leaveScreen() {
	// The nodes hang on shared layers, which would keep them after the view is gone. A second call
	// finds the list empty.
	for (auto& node : added) node->remove();
	added.clear();
}

void BaseView::setText(std::string_view label, std::string text) const { find<Label>(label)->setText(std::move(text)); }

void BaseView::onTap(std::string_view name, TouchAction action) { UITools::initButton(find(name), std::move(action)); }

void BaseView::onTap(int tag, TouchAction action) { UITools::initButton(find(tag), std::move(action)); }

void BaseView::addTo(const Ref<Node>& layer, const Ref<Node>& node, int z) {
	layer->add(node, z);
	added.push_back(node);
}

} // namespace mirevale
