#include "modules/firstPlay/targets.h"

#include "base/ModulesManager.h"
#include "base/ScreenView.h"
#include "engine/scene/Stage.h"

namespace mirevale::firstPlay {

namespace {

bool standsIn(const Node* node, const Node* around) {
	while (node && node != around) node = node->parent();
	return node != nullptr;
}

} // namespace

bool isOpen(std::string_view layout) {
	const auto& open = the<ModulesManager>().getAllView();
	return std::ranges::any_of(open, [&](const BaseView* view) { return view->isShown() && view->layout() == layout; });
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
	return !standsIn(reached.get(), display.UI_UP_GROUP.get()) && !standsIn(reached.get(), display.TOP_GROUP.get());
}

Vec2 middleOf(const Node& widget) { return widget.toScreen({widget.size().width / 2, widget.size().height / 2}); }

Ref<Node> findTarget(std::string_view name) {
	size_t gap = name.find(' ');
	if (gap == name.npos) return nullptr;
	auto called = [](std::string_view wanted) {
		return [wanted](const Node& node) { return node.name() == wanted && node.visibleOnScreen(); };
	};
	auto layout = the<Stage>().root().search(called(name.substr(0, gap)));
	auto widget = layout ? layout->search(called(name.substr(gap + 1))) : nullptr;
	if (!widget) return nullptr;
	auto reached = the<Stage>().reached(middleOf(*widget));
	bool free = standsIn(reached.get(), widget.get()) || (reached && standsIn(widget.get(), reached.get()));
	return free ? widget : nullptr;
}

} // namespace mirevale::firstPlay
