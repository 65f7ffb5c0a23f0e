#include "modules/home/mail/MailView.h"

#include "modules/home/mail/MailController.h"

namespace mirevale::mail {

MailView::MailView()
    : ScreenView("mail/mailView.xml", {.tab = 1})
    , rows(find<ScrollView>("ScrollView_1"), [] { return make<MailItem>(); }, {.gap = {0, 8}}) {
	shows(the<MailController>().mails, [this](const auto& now) { refresh(now); });
}

void MailView::onEnter() {
	shown.clear();
	rows.clear();
	ScreenView::onEnter();
	first = true;
	find<ScrollView>("ScrollView_1")->scrollToStart();
}

void MailView::refresh(const std::vector<MailVo>& now) {
	auto isLeft = [&](const MailVo& mail) {
		return std::ranges::find(now, mail.mail_id, &MailVo::mail_id) != now.end();
	};
	std::erase_if(shown, [&](const MailVo& mail) { return !isLeft(mail); });
	if (std::exchange(first, false) || shown.empty()) shown = now;
	rows.show(shown.size(), [this](MailItem& row, size_t i) { row.setMailInfo(shown[i]); });
}

} // namespace mirevale::mail
