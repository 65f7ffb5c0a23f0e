#include "modules/social/chat/ChatLines.h"

namespace mirevale::chat {

ChatLines::ChatLines(Ref<ScrollView> newView, const ChatLog& newLog,
                     std::function<std::string(const ChatVo&)> newFormat)
    : view(std::move(newView))
    , log(newLog)
    , format(std::move(newFormat))
    , cleared(newLog.cleared()) {}

bool ChatLines::update() {
	constexpr size_t atOnce = 5;
	const bool wasCleared = cleared != log.cleared();
	if (wasCleared) clear();
	next = std::max(next, log.begin());
	const size_t end = std::min(log.end(), next + atOnce);
	if (next == end) return wasCleared;
	const bool follows = isAtBottom();
	for (; next < end; ++next) add(format(log[next]));
	arrange();
	if (follows) jumpToBottom();
	return true;
}

void ChatLines::clear() {
	cleared = log.cleared();
	for (const auto& label : labels) label->remove();
	labels.clear();
	arrange();
}

bool ChatLines::isAtBottom() const {
	const float below = view->innerSize().height - view->size().height - view->offset().y;
	return below <= view->size().height / 2;
}

void ChatLines::add(const std::string& markup) {
	Ref<RichLabel> label;
	if (labels.size() < log.most) {
		label = make<RichLabel>(RichLabelParams{.fontSize = 22, .dimensions = {view->size().width - 20, 0}});
		view->add(label);
	} else {
		label = std::move(labels.front());
		labels.pop_front();
		// What stands below the line that goes away stays where the reader sees it.
		view->scrollTo({0, view->offset().y - label->getLabelHeight()});
	}
	label->setLabelString(markup);
	labels.push_back(std::move(label));
}

void ChatLines::arrange() {
	const Size room = view->size();
	float height = 0;
	for (const auto& label : labels) height += label->getLabelHeight();
	float top = std::max(room.height, height);
	view->setInnerSize({room.width, top});
	for (const auto& label : labels) {
		label->setPosition(room.width / 2, top);
		top -= label->getLabelHeight();
	}
}

} // namespace mirevale::chat
