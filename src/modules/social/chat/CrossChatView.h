#pragma once

#include "modules/social/chat/ChatLines.h"
#include "modules/social/chat/SendBar.h"
#include "ui/PopupView.h"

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
