#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"
#include "modules/home/mail/MailVo.h"

namespace mirevale::mail {

/// A letter in the mailbox, as high as its text needs.
class MailItem : public Node {
public:
	MailItem();

	void setMailInfo(const MailVo& mail);

private:
	/// Makes the row as high as its texts.
	void arrange();
	/// Writes what the letter brings.
	void showAttachments();

	MailVo mailInfo;
	Ref<Node> panel;
};

} // namespace mirevale::mail
