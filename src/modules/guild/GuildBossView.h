#pragma once

#include "base/ScreenView.h"

namespace mirevale::guild {

/// The divine beast of the guild: it is blessed to grow, and called to help.
class GuildBossView : public ScreenView {
public:
	GuildBossView();
	void onEnter() override;
	void onExit() override;

private:
	void refresh();
};

} // namespace mirevale::guild
