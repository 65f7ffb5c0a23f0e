#pragma once

#include "ui/BaseController.h"

#include <memory>

namespace mirevale::loginNotice {

class LoginNoticeViewNew;

/// Leads the notice board.
class LoginNoticeController : public BaseController {
public:
	LoginNoticeController();
	~LoginNoticeController() override;

	/// Shows the board.
	void onEnter();
	/// Takes the board away; the next one reads the notices anew.
	void onExit();

	/// What the notices are told by: the same for the same content, empty without any.
	static std::string digest();
	/// Remembers that the player has seen the present notices.
	static void markRead();

private:
	/// Shows the board if it has something new for a player who knows the game.
	void showNews();

	std::unique_ptr<LoginNoticeViewNew> view;
};

} // namespace mirevale::loginNotice
