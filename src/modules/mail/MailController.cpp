/*
 * Keeps the list of letters and decides when the home screen points to them. Deleting or taking a
 * letter doesn't edit the list here: a success asks for it anew, and response19001 replaces it
 * whole, tells the views and settles the mark and the icon.
 */
#include "modules/mail/MailController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "language/Texts.h"
#include "modules/mail/MailEvents.h"
#include "modules/mail/MailView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"

namespace mirevale::mail {

MailController::MailController() {
	RegisterProtocal(19001, &MailController::response19001);
	RegisterProtocal(19002, &MailController::response19002);
	RegisterProtocal(19003, &MailController::response19003);
	RegisterProtocal(19004, &MailController::response19004);
	the<Features>().announce("mail", [this](int) { onEnter(); });
	listen(GIFTS_WANTED, [this] { request19001(); });
	// What is still to be taken isn't forgotten when the player has seen it once.
	listen(HOME_OPENED, [this](bool) {
		if (std::ranges::any_of(model.mails, &MailVo::hasAttachments)) announceMail();
	});
}

void MailController::onEnter() { open<MailView>(); }

void MailController::response19001() {
	model.mails = ReadList<MailVo>();
	fire(GlobalEventType::MAIL_LIST);
	if (model.mails.empty()) {
		the<Marks>().putOut("mail");
		the<mainUI::HomeIcons>().hide(mainUI::HomeIcon::Mail);
	} else if (the<MailView>().isShown()) {
		// Letters that arrive while the mailbox is open count as seen, so they don't light the
		// mark later on their own account.
		for (const MailVo& mail : model.mails) seen.insert(mail.mail_id);
	} else if (std::ranges::any_of(model.mails, [this](const MailVo& mail) {
		           // A seen letter 7 without attachments announces nothing; with attachments it is
		           // announced again at each new list.
		           return mail.hasAttachments() || !seen.contains(mail.mail_id);
	           })) {
		announceMail();
	}
}

void MailController::response19002() {
	if (succeeded(mail_lang)) request19001();
}

void MailController::response19003() {
	if (succeeded(mail_lang)) request19001();
}

void MailController::response19004() { announceMail(); }

void MailController::announceMail() {
	the<Marks>().light("mail");
	the<mainUI::HomeIcons>().show(mainUI::HomeIcon::Mail);
}

} // namespace mirevale::mail
