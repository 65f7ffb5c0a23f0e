#pragma once

#include "base/ScreenView.h"

namespace mirevale::guild {

/// Three gifts that a member can make to its guild.
class GuildBuildView : public ScreenView {
public:
	GuildBuildView();
	void onEnter() override;

private:
	void showOwn();
	void ask(int tier);

	/// The gift that was given last, by its number.
	int given = 1;
	/// The contribution that is shown.
	int shown = -1;
};

} // namespace mirevale::guild
