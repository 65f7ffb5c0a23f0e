#include "modules/home/mail/MailController.h"

#include "modules/home/mail/MailView.h"
#include "modules/home/mail/mail_lang.h"
#include "pieces/HomeIcons.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::mail {

MailController::MailController()
    : mails(19001, mail_lang) {
	RegisterProtocal(19004, &MailController::announceMail);
	the<Features>().announce("mail", [](int) { open<MailView>(); });
	follows(mails, [this](const auto& now) { show(now); });
	listen(GIFTS_WANTED, [this] { mails.ask(); });
	// What is still to be taken isn't forgotten when the player has seen it once.
	listen(HOME_OPENED, [this](bool) {
		if (std::ranges::any_of(mails.orEmpty(), &MailVo::hasAttachments)) announceMail();
	});
}

void MailController::end(const MailVo& mail) {
	constexpr int discard = 19002, take = 19003;
	mails.order({.message = MessageWriter(mail.hasAttachments() ? take : discard).write<"i">(mail.mail_id)});
}

void MailController::show(const std::vector<MailVo>& now) {
	if (now.empty()) {
		the<Marks>().putOut("mail");
		the<HomeIcons>().hide(HomeIcon::Mail);
	} else if (the<MailView>().isShown()) {
		for (const MailVo& mail : now) seen.insert(mail.mail_id);
	} else if (std::ranges::any_of(
	               now, [this](const MailVo& mail) { return mail.hasAttachments() || !seen.contains(mail.mail_id); })) {
		announceMail();
	}
}

void MailController::announceMail() {
	the<Marks>().light("mail");
	the<HomeIcons>().show(HomeIcon::Mail);
}

} // namespace mirevale::mail
