#pragma once

#include "modules/guild/guild/GuildEvents.h"
#include "modules/guild/guild/GuildTeamVo.h"
#include "modules/guild/guild/GuildVo.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/BaseController.h"

#include <functional>

namespace mirevale::guild {

/// Knows the player's guild and who is in it. The beast, the tournament, the demon cave and the treasure boxes have
/// controllers of their own, the shop and the college nothing but their screens.
class GuildController : public BaseController {
public:
	GuildController();

	Known<Membership> membership{18004, guild_lang};
	/// The guilds that one may join.
	Known<std::vector<GuildListVo>> others{18000, guild_lang};
	Known<std::vector<GuildPeopleVo>> people{18011, guild_lang};

	/// The own guild; nothing for somebody without one.
	const GuildVo* own() const { return membership && membership->guild ? &*membership->guild : nullptr; }
	/// Changes the own guild's record by what the answer to an order tells.
	void change(const std::function<void(GuildVo&)>& function);

	/// Shows the guild, or those that one may join. With a number it goes on as if that button had been pressed.
	void onEnter(int button = 0);
	/// Has other guilds proposed, or looks for one by its name or its number.
	void askForOthers();
	void search(const std::string& text);
	void found(const std::string& name);
	void join(const GuildListVo& guild);
	void leave();

private:
	void learn(const Membership& now);
	/// Forgets what was known of the guild that the player has left.
	void forgetGuild();
	/// Nobody is in a room of a guild without belonging to one.
	void leaveRoom();
	/// Celebrates what has become better since then: the player's rank, or the level that all have worked for.
	void celebrateRise(const GuildVo& before, const GuildVo& guild);

	/// Those that don't change the own guild.
	Orders orders{guild_lang};
	/// The own guild when it was heard of last.
	std::optional<GuildVo> former;
};

/// The own guild; nothing for somebody without one.
inline const GuildVo* ownGuild() { return the<GuildController>().own(); }
/// Whether this is the own guild, and not one of another server with the same number.
bool isOwnGuild(const Key& guild);
bool isOwnMatch(const GuildTeamFightVo& match);

} // namespace mirevale::guild
