#pragma once

#include "modules/guild/guild/guild_lang.h"
#include "modules/guild/guildCave/GuildBossInfo.h"
#include "player/BaseGoods.h"
#include "ui/BaseController.h"
#include "ui/PopupView.h"

#include <set>

namespace mirevale::guildCave {

/// Knows how the demon cave stands, and leads from a strike at a boss to what it has brought.
class CaveController : public BaseController {
public:
	CaveController();

	Known<GuildBossInfo> cave{18100, guild::guild_lang, "BossResult"};

	void open();
	/// Strikes a boss. However often the player taps, that takes one try.
	void strike(int boss);
	/// Takes note of the chests of a beaten boss, of which each member opens one.
	void learn(int boss, const std::vector<GuildBossChestEntry>& chests);
	/// The mark of a boss, by its place on the floor: it can be struck, or has left a chest for the player.
	static std::string markOf(int boss) { return fmt::format("guild.cave.boss{}", boss); }
	/// Whether the player hasn't seen yet how the latest strike went.
	bool isStriking() const;

private:
	void follow(const GuildBossInfo& now);
	/// Others have hurt a boss.
	void bossHurt();
	void tellStrike(const GuildBossFightInfo& info);

	/// The floor that was told last, and its beaten bosses whose chests are known.
	int floor = 0;
	std::set<int> beaten;
	/// The strike whose battle still plays.
	std::optional<GuildBossFightInfo> playing;
};

/// What a strike has brought.
std::vector<BaseGoods> goodsOf(const GuildBossFightInfo& info);

/// A pop-up of the cave. Behind it the cave is asked for anew.
class CavePopup : public PopupView {
public:
	using PopupView::PopupView;
	void onExit() override;
};

} // namespace mirevale::guildCave
