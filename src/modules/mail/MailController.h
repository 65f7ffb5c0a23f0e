#pragma once

#include "base/BaseController.h"
#include "modules/mail/MailVo.h"

#include <set>

namespace mirevale::mail {

/// Leads the player's letters.
class MailController : public Controller<MailController> {
public:
	MailController();

	struct Model {
		/// In the server's order.
		std::vector<MailVo> mails;
	} model;

	/// Shows the mailbox.
	void onEnter();
	/// Letters may have come and gone meanwhile.
	void onReconnect() override { request19001(); }

	void request19001() { AskGame(19001); }
	void response19001();
	/// Deletes a letter.
	void request19002(int id) { SendFmtToGame<"i">(19002, id); }
	void response19002();
	/// Takes what a letter brings, which ends the letter.
	void request19003(int id) { SendFmtToGame<"i">(19003, id); }
	void response19003();
	/// A letter has come.
	void response19004();

private:
	/// Lights the letters' mark and has the home screen show their icon.
	void announceMail();

	/// The letters that the player has seen in this login.
	std::set<int> seen;
};

} // namespace mirevale::mail
