/*
 * Fades a dark panel that takes touches in behind pop-ups and out again. On the way out, a small
 * invisible guard stays for a moment where the last press was, and takes a second tap that would
 * otherwise reach what lies below.
 */
#include "common/CustomDarkView.h"

#include "common/ColorUtils.h"
#include "common/LastPress.h"
#include "engine/ui/Panel.h"
#include "utils/UITools.h"

namespace mirevale {

CustomDarkView::CustomDarkView() {
	root = make<Panel>(Size{Display::default_width, Display::default_height}, ColorUtils::getRgbaColor(11, 160));
	root->setTouchable(true);
	root->setVisible(false);
	UITools::alignCenter(*root);
	addToUiUpGroup(root);
	guard->setSize({100, 100});
	guard->setAnchor({0.5f, 0.5f});
	guard->setTouchable(true);
	guard->setVisible(false);
	addToUiUpGroup(guard);
}

void CustomDarkView::onEnter() {
	if (isShown()) return;
	// From one pop-up to the next it goes on from where it was.
	auto before = fading.lock();
	root->stopActions();
	// A shade that is still fading out lends its opacity, so the screen doesn't flash bright
	// between two pop-ups; otherwise it starts from 0.
	root->setOpacity(before && before->parent() ? before->opacity() : 0);
	root->run(fadeIn(0.1));
	BaseView::onEnter();
}

void CustomDarkView::lieBelow(Node& popup) {
	constexpr int popups = 3;
	root->setZ(popups);
	popup.setZ(popups);
}

void CustomDarkView::onExit() {
	if (!isShown()) return;
	fading = UITools::hideAnimate(root, 1);
	constexpr double secondTap = 0.3;
	guard->setPosition(the<LastPress>().place);
	// A hide() still waiting from an earlier closing would end this guard too soon.
	guard->stopActions();
	guard->setVisible(true);
	guard->run(sequence(delay(secondTap), hide()));
}

} // namespace mirevale
