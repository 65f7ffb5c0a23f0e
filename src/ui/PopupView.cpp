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
	// What it was to show may be gone: then it has closed already.
	if (isShown()) UITools::showAnimate(root);
	moveShade();
}

void PopupView::onExit() {
	the<ModulesManager>().removeOpenList(*this);
	if (!isShown()) return;
	moveShade();
	// It is still seen on top while it goes.
	UITools::hideAnimate(root);
}

void PopupView::moveShade() {
	const auto* top = the<ModulesManager>().popupOnTop();
	the<CustomDarkView>().lieBelow(top ? top->root.get() : nullptr);
}

} // namespace mirevale
