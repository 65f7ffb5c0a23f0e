#pragma once

#include "modules/home/mail/MailController.h"
#include "modules/home/mail/MailItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::mail {

/// The mailbox. While it is open, letters only leave it; new ones are there when it is opened again.
class MailView : public ScreenView {
public:
	MailView()
	    : ScreenView("mail/mailView.xml", {.tab = 1})
	    , rows(find<ScrollView>("ScrollView_1"), [] { return make<MailItem>(); }, {.gap = {0, 8}}) {
		shows(the<MailController>().mails, [this](const auto& now) { refresh(now); });
	}

	void onEnter() override {
		shown.clear();
		rows.clear();
		ScreenView::onEnter();
		first = true;
		find<ScrollView>("ScrollView_1")->scrollToStart();
	}

private:
	void refresh(const std::vector<MailVo>& now) {
		auto isLeft = [&](const MailVo& mail) {
			return std::ranges::find(now, mail.mail_id, &MailVo::mail_id) != now.end();
		};
		std::erase_if(shown, [&](const MailVo& mail) { return !isLeft(mail); });
		if (std::exchange(first, false) || shown.empty()) shown = now;
		the<MailController>().see(shown);
		rows.show(shown.size(), [this](MailItem& row, size_t i) { row.setMailInfo(shown[i]); });
	}

	std::vector<MailVo> shown;
	/// Until the first list after opening has come.
	bool first = true;
	RowList<MailItem> rows;
};

} // namespace mirevale::mail
