#pragma once

#include "modules/trainer/title/TitleVo.h"
#include "painting/title_lang.h"
#include "ui/BaseController.h"

namespace mirevale::title {

/// What has changed among the titles and the badges waits to be seen.
inline constexpr std::string_view titleMark = "figure.title.titles", badgeMark = "figure.title.badges";

/// Knows the player's titles and badges, one of each of which can be worn, and tells when one is won or lost.
class TitleController : public BaseController {
public:
	TitleController();

	Known<TitleList> titles{33000, title_lang, "error"};
	Known<BadgeList> badges{33100, title_lang, "error2"};

private:
	void titleChanged();
	void badgeChanged();
};

} // namespace mirevale::title
