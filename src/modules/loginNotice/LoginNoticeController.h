#pragma once

#include "base/BaseController.h"

#include <memory>

namespace mirevale::loginNotice {

class LoginNoticeViewNew;

/// Leads the notice board.
class LoginNoticeController : public Controller<LoginNoticeController> {
public:
	LoginNoticeController();
	~LoginNoticeController() override;

	/// Shows the board.
	void onEnter();
	/// Takes the board away; the next one reads the notices anew.
	void onExit();

private:
	std::unique_ptr<LoginNoticeViewNew> view;
};

} // namespace mirevale::loginNotice
