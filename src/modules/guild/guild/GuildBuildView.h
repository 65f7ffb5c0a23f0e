#pragma once

#include "modules/guild/guild/GuildVo.h"
#include "ui/ScreenView.h"

namespace mirevale::guild {

/// Three gifts that a member can make to its guild.
class GuildBuildView : public ScreenView {
public:
	GuildBuildView();
	void onEnter() override;

private:
	void show(const GuildVo& guild);
	void ask(int tier);
	/// A gift was made: it flies to the contribution, which runs up to its new value.
	void give(int tier, int former, int now);
	/// Celebrates the guild's next level, once the thanks for the gift were read.
	void celebrateLevel();

	/// Whether a gift still flies, so that the contribution waits for it.
	bool flying = false;
	/// The guild's level when it was heard of last; 0 when the screen opens.
	int level = 0;
};

} // namespace mirevale::guild
