#include "modules/home/guide/targets.h"

#include "engine/scene/Stage.h"
#include "modules/battle/fight/FightController.h"
#include "ui/Message.h"
#include "ui/ModulesManager.h"
#include "ui/ScreenView.h"

namespace mirevale::guide {

namespace {

bool standsIn(const Node* node, const Node* around) {
	while (node && node != around) node = node->parent();
	return node != nullptr;
}

Ref<Node> lastOf(const Node& node, const std::function<bool(const Node&)>& wanted) {
	const auto& children = node.children();
	for (auto child = children.rbegin(); child != children.rend(); ++child) {
		if (auto found = lastOf(**child, wanted)) return found;
		if (wanted(**child)) return *child;
	}
	return nullptr;
}

} // namespace

bool isOpen(std::string_view layout) {
	const auto& open = the<ModulesManager>().getAllView();
	return std::ranges::any_of(open, [&](const BaseView* view) { return view->isShown() && view->layout() == layout; });
}

bool isVisible(std::string_view layout) {
	return the<Stage>().root().search(
	           [=](const Node& node) { return node.name() == layout && node.visibleOnScreen(); }) != nullptr;
}

bool isOnTop(std::string_view layout) {
	const auto& open = the<ModulesManager>().getAllView();
	return !open.empty() && open.back()->isShown() && open.back()->layout() == layout;
}

bool isSeen(std::string_view place) {
	size_t gap = place.find(' ');
	return isOnTop(place.substr(0, gap)) && (gap == place.npos || findTarget(place));
}

bool isCalm() {
	const auto& display = the<Display>();
	auto reached = the<Stage>().reached({Display::default_width / 2, Display::default_height / 2});
	// Who has just been summoned appears above the bars.
	const Node* above[] = {display.MENU_GROUP.get(), display.UI_UP_GROUP.get(), display.TOP_GROUP.get()};
	return std::ranges::none_of(above, [&](const Node* layer) { return standsIn(reached.get(), layer); });
}

bool isCelebrating() {
	const auto& display = the<Display>();
	auto shows = [](const Ref<Node>& layer, std::string_view name) {
		return std::ranges::any_of(layer->children(),
		                           [=](const auto& node) { return node->name() == name && node->visible(); });
	};
	return the<Message>().isTelling() || shows(display.UI_UP_GROUP, "levelUp");
}

bool isWatching() {
	return isOpen("fight/replay.xml") || (isOpen("fight/fight.xml") && the<fight::FightController>().isChallenging());
}

Vec2 middleOf(const Node& widget) { return widget.toScreen({widget.size().width / 2, widget.size().height / 2}); }

Ref<Node> findTarget(std::string_view name) {
	size_t gap = name.find(' ');
	if (gap == name.npos) return nullptr;
	auto called = [](std::string_view wanted) {
		return [wanted](const Node& node) { return node.name() == wanted && node.visibleOnScreen(); };
	};
	auto layout = the<Stage>().root().search(called(name.substr(0, gap)));
	std::string_view widgetName = name.substr(gap + 1);
	constexpr std::string_view last = " last";
	const bool isLast = widgetName.ends_with(last);
	if (isLast) widgetName.remove_suffix(last.size());
	auto widget = !layout ? nullptr : isLast ? lastOf(*layout, called(widgetName)) : layout->search(called(widgetName));
	if (!widget) return nullptr;
	// A picture in a button can be a target, too.
	auto reached = the<Stage>().reached(middleOf(*widget));
	const bool hits = reached && (standsIn(reached.get(), widget.get()) || standsIn(widget.get(), reached.get()));
	return hits ? widget : nullptr;
}

bool reachesSame(Vec2 place, const Node& widget) {
	auto reached = the<Stage>().reached(place), meant = the<Stage>().reached(middleOf(widget));
	return reached && (standsIn(reached.get(), &widget) || standsIn(reached.get(), meant.get()));
}

} // namespace mirevale::guide
