#include "modules/mail/MailController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "language/Texts.h"
#include "modules/mail/MailEvents.h"
#include "modules/mail/MailView.h"

namespace mirevale::mail {

MailController::MailController() {
	RegisterProtocal(19001, &MailController::response19001);
	RegisterProtocal(19002, &MailController::response19002);
	RegisterProtocal(19003, &MailController::response19003);
	RegisterProtocal(19004, &MailController::response19004);
	the<Features>().announce("mail", [this](int) { onEnter(); });
}

void MailController::onEnter() { open<MailView>(); }

void MailController::onExit() {
	if (the<MailView>().isShown()) back();
}

void MailController::response19001() {
	model.mails = ReadList<MailVo>();
	fire(GlobalEventType::MAIL_LIST);
	if (model.mails.empty()) {
		the<Marks>().putOut("mail");
		fire(GlobalEventType::MAIL_NONE);
	} else if (!the<MailView>().isShown()) {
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
	fire(GlobalEventType::MAIL_NEW_SIGN);
}

} // namespace mirevale::mail
