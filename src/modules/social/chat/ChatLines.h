#pragma once

#include "engine/ui/ScrollView.h"
#include "modules/social/chat/ChatVo.h"
#include "ui/RichLabel.h"

#include <deque>
#include <functional>

namespace mirevale::chat {

/// Shows what was said in a list: from the top down while there is room, then with the newest line at the bottom. A
/// reader who looks back keeps the place. The oldest line's label serves the newest one, so that a long talk costs no
/// more than a short one.
class ChatLines {
public:
	/// Shows the lines of the log, written by the function.
	ChatLines(Ref<ScrollView> newView, const ChatLog& newLog, std::function<std::string(const ChatVo&)> newFormat);

	/// Adds a few of the lines that have come meanwhile. Call it at each tick while the list can be seen. Returns
	/// whether anything has changed.
	bool update();
	bool isEmpty() const { return labels.empty(); }
	/// Goes to the newest line.
	void jumpToBottom() { view->scrollToEnd(); }

private:
	void add(const std::string& markup);
	void clear();
	void arrange();
	/// Whether the newest lines are in sight.
	bool isAtBottom() const;

	Ref<ScrollView> view;
	const ChatLog& log;
	std::function<std::string(const ChatVo&)> format;
	/// The oldest first.
	std::deque<Ref<RichLabel>> labels;
	size_t next = 0;
	int cleared = 0;
};

} // namespace mirevale::chat
