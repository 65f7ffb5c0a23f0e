#pragma once

#include "config/Goods.h"
#include "localserver/Daily.h"
#include "localserver/guild/guild/Guild.h"
#include "localserver/items/bag/Bag.h"

namespace localserver {

class Game;

/// What a player has of guild life, whichever guild it is in.
struct GuildLife {
	static constexpr const char* name = "guild";
	/// Contribution: earned by giving and fighting, spent in the shop and on skills.
	int build = 0;
	/// When it left a guild last.
	double leftAt = 0;
	/// Sign-ins, gifts to the guild, and how often the shop brought other goods.
	Daily signIns, gifts, draws;
	/// The levels of its guild skills, by their ids.
	std::map<int, int> skills;
	/// When it may bless the beast again.
	double blessing = 0;
	/// What the beast gives to its pets, in per cent of each attribute; 0 while it doesn't help.
	int beastHelp = 0;

	/// Gives an invented player what somebody of its level has.
	void begin(Player& player);
	FIELDS(build, leftAt, signIns, gifts, draws, skills, blessing, beastHelp);
};

/// The items that stand for contribution and for a guild's funds.
inline constexpr int contributionItem = 1012;

/// The guild that a player is in, or nothing.
Guild* guildOf(Game& game, int player);
inline Guild* guildOf(Game& game, const Player& player) { return guildOf(game, player.id); }
/// The guild with this id, or nothing.
Guild* findGuild(Game& game, int id);
/// All guilds, the strongest first.
std::vector<Guild*> guildsByPower(Game& game);
/// Its name, or an empty text for somebody without one.
std::string guildNameOf(Game& game, const Player& player);
/// What a member's team is worth, and what those of all members are worth together.
int memberPower(Game& game, int id);
int guildPower(Game& game, const Guild& guild);
/// Whether a player may decide things for its guild.
bool leads(const Guild& guild, const Player& player);
/// The leader; somebody always is.
Player& leaderOf(Game& game, const Guild& guild);

/// What player's skills in the guild add to it and to its pets, and what the beast adds in per cent.
Config::GoodsAttributes guildBonus(const Player& player);
Config::GoodsAttributes beastPercents(const Player& player);

/// Gives a player things without a word about them: for replies that tell what there was. The client asks for its bag.
void handOver(Player& player, const std::vector<Goods>& goods);

} // namespace localserver
