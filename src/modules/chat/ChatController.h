#pragma once

#include "base/BaseController.h"

namespace mirevale::chat {

/// Leads chat.
class ChatController : public Controller<ChatController> {
public:
	/// Whether this login has asked for the history.
	bool oneTimeSign = false;

	/// Shows chat and asks for its history.
	void onEnter();
	/// Hides chat and forgets its lines.
	void clean();
	/// Asks for the history, once a login.
	void request11001();
};

} // namespace mirevale::chat
