#include "ui/PopupView.h"

#include "ui/CustomDarkView.h"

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
	modules.removeOpenList(*this);
	if (!isShown()) return;
	PopupView* below = nullptr;
	for (BaseView* view : modules.getAllView())
		if (auto* popup = dynamic_cast<PopupView*>(view)) below = popup;
	if (below)
		the<CustomDarkView>().lieBelow(*below->root);
	else
		the<CustomDarkView>().onExit();
	// It is still seen on top while it goes.
	UITools::hideAnimate(root);
}

} // namespace mirevale
