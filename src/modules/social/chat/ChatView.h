#pragma once

#include "modules/social/chat/ChatLines.h"
#include "modules/social/chat/SendBar.h"
#include "ui/BaseView.h"

namespace mirevale::chat {

/// The chat of the world and the guild, in the drawer of the idle battle.
class ChatView : public BaseView {
public:
	ChatView();

	void onEnter() override;
	void onExit() override;

private:
	/// Leaves the battle to itself.
	void close();
	void openChatByType(int kind);
	/// Says why nothing stands there.
	void showSilence();
	void send(const std::string& text);

	ChatLines world, guild;
	Ref<SendBar> bar;
	int chat_type = World;
	/// When the finger came down on the world's lines.
	double pressed = 0;
};

} // namespace mirevale::chat
