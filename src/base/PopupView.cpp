/*
 * Popups list themselves as open and share one dark view, which moves below the last popup still
 * listed, or goes when none is left.
 */
#include "base/PopupView.h"

#include "common/CustomDarkView.h"

namespace mirevale {

PopupView::PopupView(std::string_view layout)
    : BaseView(layout) {
	UITools::alignCenter(*root);
	addToUiUpGroup(root);
}

void PopupView::onEnter() {
	the<ModulesManager>().addOpenList(*this);
	BaseView::onEnter();
	UITools::showAnimate(root);
}

void PopupView::onExit() {
	auto& modules = the<ModulesManager>();
	// Off the list first, so that the search below does not find this popup itself.
	modules.removeOpenList(*this);
	if (!isShown()) return;
	UITools::hideAnimate(root);
	PopupView* below = nullptr;
	for (BaseView* view : modules.getAllView())
		if (auto* popup = dynamic_cast<PopupView*>(view)) below = popup;
	if (below)
		CustomDarkView::getInstance().lieBelow(*below->root);
	else
		CustomDarkView::getInstance().onExit();
}

} // namespace mirevale
