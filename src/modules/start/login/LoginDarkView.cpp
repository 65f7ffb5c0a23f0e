/*
 * Tells a story by sending one label at a time up a dark screen. setInfo clears what was left,
 * makes a hidden label for each text and fades in; goOn then starts a timer on step, which shows
 * the next label until none is left and then calls back.
 */
#include "modules/start/login/LoginDarkView.h"

#include "engine/scene/Stage.h"
#include "engine/ui/Panel.h"
#include "modules/start/login/login_lang.h"
#include "ui/ColorUtils.h"
#include "ui/UITools.h"

namespace mirevale::login {

LoginDarkView::LoginDarkView() {
	root = make<Panel>(Stage::designSize, ColorUtils::getRgbaColor(Palette::Night, 250));
	root->setVisible(false);
	UITools::alignCenter(*root);
	UITools::initPanelButton(root, [this] { goOn(); });
	addToUiUpGroup(root, 4);
}

void LoginDarkView::setInfo(int story, std::function<void()> done) {
	onExit();
	back = std::move(done);
	auto texts = login_lang.list("story").list(story);
	for (int number = 1; !texts[number].empty(); ++number) {
		auto line = make<Label>(std::string(texts[number]), 30);
		if (story == 2) line->setBox({500, 180});
		line->setPosition(320, 530);
		line->setVisible(false);
		root->add(line);
		lines.push_back(line);
	}
	onEnter();
	root->setOpacity(0);
	root->run(fadeIn(1));
	root->after(1, [this] { goOn(); });
}

void LoginDarkView::goOn() {
	// A tap may come during the fade or while the timer runs. Both stop here, or two timers would
	// drive the story.
	root->stopActions();
	root->setOpacity(255);
	for (size_t shown = 0; shown < next; ++shown) lines[shown]->setVisible(false);
	// The first one comes at once.
	root->every(
	    2.5, [this] { step(); }, true);
}

void LoginDarkView::step() {
	if (next == lines.size()) {
		// Taken out before onExit, which clears it, and called last, so that it can start another
		// story.
		auto done = std::exchange(back, nullptr);
		onExit();
		if (done) done();
		return;
	}
	auto& line = lines[next++];
	line->setVisible(true);
	line->run(sequence(together(moveTo(3, {320, 650}), fadeTo(3, 110)), hide()));
}

void LoginDarkView::onExit() {
	BaseView::onExit();
	root->stopActions();
	root->removeChildren();
	lines.clear();
	next = 0;
	back = nullptr;
}

} // namespace mirevale::login
