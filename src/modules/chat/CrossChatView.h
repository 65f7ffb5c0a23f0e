#pragma once

#include "base/PopupView.h"
#include "modules/chat/ChatLines.h"
#include "modules/chat/SendBar.h"

namespace mirevale::chat {

/// What the players of all servers talk about. To say something there costs diamonds.
class CrossChatView : public PopupView {
public:
	CrossChatView();

	void onEnter() override;
	void onExit() override;

private:
	void ask(const std::string& text);
	void send(const std::string& text);

	ChatLines lines;
	Ref<SendBar> bar;
	/// Whether what was said before has been asked for.
	bool asked = false;
};

} // namespace mirevale::chat
