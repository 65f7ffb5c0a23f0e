#pragma once

#include "modules/guild/guild/GuildBossVo.h"
#include "ui/ScreenView.h"

namespace mirevale::guild {

/// The divine beast of the guild: it is blessed to grow, and called to help.
class GuildBossView : public ScreenView {
public:
	GuildBossView();
	void onEnter() override;
	void onExit() override;

private:
	void show(const GuildBossVo& beast);
	void bless();
	/// It is glad about a blessing.
	void thank();
	/// Celebrates that it has taken a nobler form.
	void celebrate();

	/// The quality that is shown, or -1.
	int quality = -1;
};

} // namespace mirevale::guild
