#include "modules/home/town/ChatTicker.h"

#include "ui/RichLabel.h"

namespace mirevale::town {

ChatTicker::ChatTicker(Ref<Node> newBoard)
    : board(std::move(newBoard))
    , window(board->find("window"))
    , label(make<RichLabel>(RichLabelParams{.fontSize = 22, .autoExtend = true})) {
	window->add(label);
	board->setVisible(false);
}

void ChatTicker::insertChat(std::string line) {
	constexpr size_t most = 5;
	lines.push_back(std::move(line));
	if (lines.size() > most) lines.erase(lines.begin(), lines.end() - (most - 1));
	if (state == State::Hidden || state == State::Closing) open();
}

void ChatTicker::open() {
	state = State::Opening;
	board->stopActions();
	label->setVisible(false);
	board->setVisible(true);
	board->setScale(0.1f);
	board->run(sequence(scaleTo(0.2, {0.1f, 1}), scaleTo(0.3, 1), call([this] {
		                    state = State::Showing;
		                    board->every(
		                        3, [this] { next(); }, true);
	                    })));
}

void ChatTicker::next() {
	if (lines.empty()) return close();
	label->setVisible(true);
	label->setLabelString(lines.front());
	lines.pop_front();
	// What is longer than the board passes by.
	const Size line = label->getLabelSize(), room = window->size();
	const float over = std::max(0.f, line.width - room.width), y = room.height / 2;
	label->setAnchor({0, 0.5f});
	label->stopActions();
	label->setPosition(over > 0 ? 0 : (room.width - line.width) / 2, y);
	if (over > 0) label->run(sequence(delay(0.8), moveTo(1.6, {-over, y})));
}

void ChatTicker::close() {
	state = State::Closing;
	board->stopActions();
	label->setVisible(false);
	board->run(sequence(scaleTo(0.2, {1, 0.1f}), scaleTo(0.3, 0.1f), hide(), call([this] { state = State::Hidden; })));
}

} // namespace mirevale::town
