#pragma once

#include "modules/home/mail/MailVo.h"
#include "ui/BaseController.h"

#include <set>

namespace mirevale::mail {

/// Leads the player's letters, whose mark and icon are there without the mailbox, too.
class MailController : public BaseController {
public:
	MailController();

	/// In the server's order.
	Known<std::vector<MailVo>> mails;

	/// Ends a letter. What it brings is the player's.
	void end(const MailVo& mail);
	/// The player looks at these.
	void see(const std::vector<MailVo>& letters);

private:
	/// Lights the letters' mark and has the home screen show their icon.
	void show(const std::vector<MailVo>& now);
	/// A letter has come.
	void letterCame();

	/// The letters that the player has seen in this login.
	std::set<int> seen;
};

} // namespace mirevale::mail
