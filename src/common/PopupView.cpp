/*
 * Loads a layout, hidden, into the upper group, and animates it in and out. Closing also sends the
 * shade away.
 */
#include "common/PopupView.h"

#include "common/CustomDarkView.h"
#include "engine/ui/Layouts.h"
#include "utils/UITools.h"

namespace mirevale {

PopupView::PopupView(std::string_view layout) {
	root = loadLayout(layout);
	root->setVisible(false);
	UITools::alignCenter(*root);
	addToUiUpGroup(root);
}

void PopupView::onEnter() {
	BaseView::onEnter();
	UITools::showAnimate(root);
}

void PopupView::onExit() {
	// Another pop-up may need the shade.
	if (!isShown()) return;
	UITools::hideAnimate(root);
	CustomDarkView::getInstance().onExit();
}

void PopupView::closeWith(const Ref<Node>& button) {
	// This calls the virtual onExit, so a derived pop-up's own closing runs too.
	UITools::initButtonEvent(button, [this] { onExit(); });
}

} // namespace mirevale
