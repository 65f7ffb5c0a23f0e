#include "ui/Notice.h"

#include "core/display.h"
#include "ui/RichLabel.h"

namespace mirevale {

namespace {

/// When more lines wait, only the newest stay.
constexpr size_t most = 8, keptWhenFull = 7;
/// Seconds that a line stays.
constexpr double stay = 4;
/// Where the middle of the text stands on the board.
constexpr float middle = 49;

} // namespace

Notice::Notice()
    : node(make<Picture>("commonUI/newres/board.png"))
    , label(RichLabel::create({.text = " ", .dimensions = {550, 0}, .align = Align::Center})) {
	node->setPosition(320, 950);
	node->setVisible(false);
	node->add(label);
	the<Display>().UI_UP_GROUP->add(node, 5);
}

Notice::~Notice() { node->remove(); }

void Notice::showMsg(std::string markup) {
	string_list.push_back(std::move(markup));
	if (string_list.size() > most) string_list.erase(string_list.begin(), string_list.end() - keptWhenFull);
	if (state == Hidden || state == Folding) unfold();
}

void Notice::enter(State next) {
	state = next;
	node->stopActions();
	label->setVisible(next == Showing);
}

void Notice::unfold() {
	enter(Unfolding);
	node->setVisible(true);
	node->setScale(0.1f);
	node->run(sequence(scaleTo(0.2, {0.1f, 1}), scaleTo(0.3, 1), call([this] { show(); })));
}

void Notice::show() {
	enter(Showing);
	node->every(stay, [this] { showNext(); });
	showNext();
}

void Notice::showNext() {
	if (string_list.empty()) return fold();
	label->setLabelString(string_list.front());
	label->setPosition(320, middle + label->getLabelHeight() / 2);
	string_list.pop_front();
}

void Notice::fold() {
	enter(Folding);
	node->run(sequence(scaleTo(0.2, {0.1f, 1}), scaleTo(0.3, 0.1f), call([this] {
		                   enter(Hidden);
		                   node->setVisible(false);
	                   })));
}

} // namespace mirevale
