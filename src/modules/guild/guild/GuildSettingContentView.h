#pragma once

#include "ui/PopupView.h"

namespace mirevale::guild {

/// Asks for the guild's new notice, or for the power that it takes to join.
class GuildSettingContentView : public PopupView {
public:
	enum Mode { Notice = 1, Condition = 2 };

	GuildSettingContentView();

	void setInfo(Mode newMode);

private:
	void confirm();

	Mode mode = Notice;
};

} // namespace mirevale::guild
