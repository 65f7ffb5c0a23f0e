/*
 * Slides a speaker in and unfolds a balloon of rich text lines. A tap before the end completes the
 * showing at once, a later one closes the view. Timer and early tap both end in appeared(), which
 * acts once per showing.
 */
#include "ui/AlertView.h"

#include "engine/ui/ScrollList.h"
#include "ui/RichLabel.h"

namespace mirevale {

namespace {
enum AlertTag { Hint = 16, Screen = 40, Speaker = 42, Balloon = 43, Text = 44 };
} // namespace

AlertView::AlertView()
    : PopupView("alert/alertView.xml") {
	root->find(Screen)->onTouch([this](Node&, TouchPhase phase, Touch&) {
		if (phase != TouchPhase::Ended) return;
		if (complete)
			onExit();
		else
			appeared();
	});
}

void AlertView::showAlertView(const std::vector<std::string>& lines, std::function<void()> done) {
	callback = std::move(done);
	complete = false;
	auto text = root->find<ScrollList>(Text);
	text->removeChildren();
	for (const auto& line : lines) text->add(RichLabel::create({.text = line, .dimensions = {330, 0}}));
	root->find(Hint)->setVisible(false);
	onEnter();

	auto speaker = root->find(Speaker), balloon = root->find(Balloon);
	speaker->stopActions();
	speaker->setPosition(30, 115);
	speaker->run(moveTo(0.3, {92, 115}));
	balloon->stopActions();
	balloon->setScale({0.9f, 1});
	balloon->setOpacity(0);
	// Untouched, the balloon completes after 1.2 seconds: 0.2 of unfolding, then one of rest.
	balloon->run(sequence(together(scaleTo(0.2, 1), fadeIn(0.2)), delay(1), call([this] { appeared(); })));
}

void AlertView::appeared() {
	if (std::exchange(complete, true)) return;
	auto balloon = root->find(Balloon);
	// This also drops the call still pending when a tap came first.
	balloon->stopActions();
	balloon->setScale(1);
	balloon->setOpacity(255);
	root->find(Hint)->setVisible(true);
	// Emptied before it runs, so that a callback which opens the next balloon doesn't lose the new
	// one.
	if (auto done = std::exchange(callback, nullptr)) done();
}

} // namespace mirevale
