/*
 * Shows the letters and keeps the rows steady while the mailbox is open. onEnter shows the known
 * list at once and asks for a new one, which refresh then takes over.
 */
#include "modules/mail/MailView.h"

#include "modules/mail/MailController.h"
#include "modules/mail/MailEvents.h"

namespace mirevale::mail {

MailView::MailView()
    : ScreenView("mail/mailView.xml", {.tab = 1})
    , rows(find<ScrollView>("ScrollView_1"), [] { return make<MailItem>(); }, {.gap = {0, 8}}) {
	listen(GlobalEventType::MAIL_LIST, [this] {
		if (isShown()) refresh();
	});
}

void MailView::onEnter() {
	ScreenView::onEnter();
	first = true;
	auto& mails = MailController::getInstance();
	show(mails.model.mails);
	find<ScrollView>("ScrollView_1")->scrollToStart();
	mails.request19001();
}

void MailView::refresh() {
	const auto& now = MailController::getInstance().model.mails;
	std::vector<MailVo> left;
	for (const auto& mail : shown)
		if (std::any_of(now.begin(), now.end(), [&](const MailVo& each) { return each.mail_id == mail.mail_id; }))
			left.push_back(mail);
	// Only the first list after opening is taken whole. Later, with 1, 2, 3 shown and 2, 3, 4
	// told, the rows become 2, 3; letter 4 appears once none of the shown ones is left.
	show(std::exchange(first, false) || left.empty() ? now : left);
}

void MailView::show(std::vector<MailVo> mails) {
	shown = std::move(mails);
	find("empty")->setVisible(shown.empty());
	rows.show(shown.size(), [this](MailItem& row, size_t i) { row.setMailInfo(shown[i]); });
}

} // namespace mirevale::mail
