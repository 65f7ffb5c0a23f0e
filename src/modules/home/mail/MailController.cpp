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
	RegisterProtocal(19004, &MailController::letterCame);
	the<Features>().announce("mail", [](int) { open<MailView>(); });
	follows(mails, [this](const auto& now) { show(now); });
	listen(GIFTS_WANTED, [this] { mails.ask(); });
}

void MailController::end(const MailVo& mail) {
	constexpr int discard = 19002, take = 19003;
	mails.order({.message = MessageWriter(mail.hasAttachments() ? take : discard).write<"i">(mail.mail_id)});
}

void MailController::show(const std::vector<MailVo>& now) {
	the<Marks>().light("mail", std::ranges::any_of(now, [this](const MailVo& mail) {
		                   return mail.hasAttachments() || !seen.contains(mail.mail_id);
	                   }));
	now.empty() ? the<HomeIcons>().hide(HomeIcon::Mail) : the<HomeIcons>().show(HomeIcon::Mail);
}

void MailController::see(const std::vector<MailVo>& letters) {
	for (const MailVo& mail : letters) seen.insert(mail.mail_id);
	show(mails.orEmpty());
}

void MailController::letterCame() {
	// The open mailbox stays as it is, and asks when it opens again.
	the<Marks>().light("mail");
	the<HomeIcons>().show(HomeIcon::Mail);
}

} // namespace mirevale::mail
