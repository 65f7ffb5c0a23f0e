#pragma once

#include "core/engine.h"
#include "engine/ui/TextField.h"
#include "modules/social/chat/ExpressionPicker.h"

#include <functional>
#include <string>

namespace mirevale::chat {

/// Where the player writes what it wants to say: a field of 30 characters, emoticons, and the button that sends it. In
/// layouts: <SendBar name="sendBar" at="center bottom+20"/>.
class SendBar : public Node {
public:
	SendBar();

	/// What the button does. It may leave the text as it is, so that the player can try again.
	void onSend(std::function<void(const std::string& text)> send);
	void setTitle(const std::string& newTitle);
	void clear() { field->setText(""); }
	void closePicker() { picker->close(); }
	/// Shows on the button how many seconds the player has to wait.
	void showPause(int seconds);

private:
	Ref<TextField> field;
	Ref<ExpressionPicker> picker;
	std::string title;
	int pause = 0;
};

} // namespace mirevale::chat
