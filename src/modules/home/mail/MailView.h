#pragma once

#include "modules/home/mail/MailItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::mail {

/// The mailbox. While it is open, letters only leave it; new ones are there when it is opened again.
class MailView : public ScreenView {
public:
	MailView();

	void onEnter() override;

private:
	void refresh(const std::vector<MailVo>& now);

	std::vector<MailVo> shown;
	/// Until the first list after opening has come.
	bool first = true;
	RowList<MailItem> rows;
};

} // namespace mirevale::mail
