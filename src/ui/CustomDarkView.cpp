#include "ui/CustomDarkView.h"

#include "engine/ui/Panel.h"
#include "ui/ColorUtils.h"
#include "ui/SecondTap.h"
#include "ui/UITools.h"

namespace mirevale {

CustomDarkView::CustomDarkView() {
	root = make<Panel>(Size{Display::default_width, Display::default_height},
	                   ColorUtils::getRgbaColor(Palette::Night, 160));
	root->setTouchable(true);
	root->setVisible(false);
	UITools::alignCenter(*root);
	addToUiUpGroup(root);
}

void CustomDarkView::onEnter() {
	if (isShown()) return;
	// From one pop-up to the next it goes on from where it was.
	auto before = fading.lock();
	root->stopActions();
	root->setOpacity(before && before->parent() ? before->opacity() : 0);
	root->run(fadeIn(0.1));
	BaseView::onEnter();
}

void CustomDarkView::lieBelow(Node* popup) {
	if (!popup) return onExit();
	constexpr int popups = 3;
	root->setZ(popups);
	popup->setZ(popups);
	onEnter();
}

void CustomDarkView::onExit() {
	if (!isShown()) return;
	fading = UITools::hideAnimate(root, 1);
	the<SecondTap>().keepFrom(*the<Display>().UI_UP_GROUP);
}

} // namespace mirevale
