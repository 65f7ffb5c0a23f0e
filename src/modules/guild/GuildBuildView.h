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
	/// Celebrates the guild's next level, once the thanks for the gift were read.
	void celebrateLevel();

	/// The gift that was given last, by its number.
	int given = 1;
	/// The contribution that is shown.
	int shown = -1;
	/// The guild's level when it was heard of last.
	int level = 0;
};

} // namespace mirevale::guild
