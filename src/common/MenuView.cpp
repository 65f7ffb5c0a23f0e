/*
 * Unfolds a menu from its edge and folds it back, by way of UITools::menuAnimate.
 */
#include "common/MenuView.h"

namespace mirevale {

MenuView::MenuView(UITools::Edge edge, bool startsShown, const Ref<Node>& content)
    : menuType(edge) {
	setVisible(startsShown);
	if (content) setContent(content);
}

void MenuView::onEnter(double duration, std::function<void()> done) {
	setVisible(true);
	UITools::menuAnimate(*this, menuType, true, duration, std::move(done));
}

void MenuView::onExit(double duration, std::function<void()> done) {
	// The menu stays visible until it is folded; only then is it hidden, and done is called last.
	UITools::menuAnimate(*this, menuType, false, duration, [this, done = std::move(done)] {
		setVisible(false);
		if (done) done();
	});
}

} // namespace mirevale
