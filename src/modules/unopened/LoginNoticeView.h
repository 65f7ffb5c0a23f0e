#pragma once

#include "modules/start/loginNotice/noticeText.h"
#include "ui/PopupView.h"

namespace mirevale::loginNotice {

/// The board of earlier versions, which shows one text in full. No screen opens it.
class LoginNoticeView : public PopupView {
public:
	explicit LoginNoticeView(const std::vector<NoticeLine>& lines);

	/// The notice that the game brings along, as a text and as a page with the community of this channel.
	static std::vector<NoticeLine> builtInText();
	static std::vector<NoticeLine> builtInPage();
};

} // namespace mirevale::loginNotice
