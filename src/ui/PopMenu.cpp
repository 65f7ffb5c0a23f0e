#include "ui/PopMenu.h"

namespace mirevale {

PopMenu::PopMenu(UITools::Edge newEdge, bool startsShown, const Ref<Node>& content)
    : edge(newEdge) {
	setAnchor({0.5f, 0.5f});
	setVisible(startsShown);
	if (content) setContent(content);
}

void PopMenu::onEnter(double duration, std::function<void()> done) {
	setVisible(true);
	UITools::menuAnimate(*this, edge, true, duration, std::move(done));
}

void PopMenu::onExit(double duration, std::function<void()> done) {
	UITools::menuAnimate(*this, edge, false, duration, [this, done = std::move(done)] {
		setVisible(false);
		if (done) done();
	});
}

} // namespace mirevale
