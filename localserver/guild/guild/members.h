#pragma once

#include "localserver/Game.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/social/people/online.h"

/// What the parts of the guilds share among themselves.
namespace localserver {

/// Result codes; guild_lang has their texts.
enum class GuildResult {
	Failed = 0,
	Done = 1,
	NoGuild = 2,
	Unknown = 3,
	HasGuild = 4,
	NameTaken = 5,
	BadName = 6,
	NoDiamonds = 7,
	NoCoins = 8,
	TooWeak = 9,
	Full = 11,
	JustLeft = 12,
	NoRight = 13,
	NoMember = 14,
	EnoughDeputies = 15,
	IsLeader = 16,
	Signed = 17,
	GivenAll = 18,
	NoContribution = 19,
	NoFunds = 20,
	Highest = 21,
	GuildTooLow = 22,
	CollegeTooLow = 24,
	VipTooLow = 25,
	SoldOut = 26,
	BlessedLately = 27,
	CalledLately = 28,
	BeastAway = 29,
	BeastThere = 30,
	HelpedAlready = 31,
	TeamFull = 32,
	InTeam = 33,
	Fighting = 34,
};

inline constexpr int highestGuild = 30, mostDeputies = 3;

/// How many members a guild takes.
inline int roomOf(const Guild& guild) { return std::min(18 + 2 * guild.level, 60); }
/// What a guild needs for its next level; 0 at the highest.
inline int expForNextGuildLevel(const Guild& guild) { return guild.level >= highestGuild ? 0 : 4000 * guild.level; }

/// Gives a guild funds and experience, with the levels that it is enough for.
void enrich(Guild& guild, int money, int exp);
/// Adds somebody to a guild, or takes somebody out; the last one ends it.
void join(Guild& guild, const Player& player);
void leave(Game& game, Guild& guild, int player);
/// Makes a new guild that somebody leads.
Guild& found(Game& game, const Player& leader, const std::string& name);
/// Tells all members who are in the game how the guild stands now, except one who asks for that itself.
void tellMembers(Game& game, const Guild& guild, int except = 0);
/// Those of a guild who aren't invented.
std::vector<Player*> playersOf(Game& game, const Guild* guild);
/// Announces to everybody what a guild has done.
void announceDeed(Game& game, const std::string& guild, const std::string& deed);
/// Tells a player of its guild, or that it has none.
void tellGuild(Game& game, Player& player);
/// Has the invented members of a guild do what players do: they give, fight, help each other and find new friends.
/// Returns whether anything has changed.
bool live(Game& game, Guild& guild);

/// Has the server carry out an order of members, as Game::order does; others are told that they have no guild:
///
/// orderOfMember<"s">(game, 18021, rename);	// GuildResult rename(Game&, Guild&, Player&, const std::string& name)
template <engine::MessageFormat format = "", class Function>
void orderOfMember(Game& game, int messageId, Function function) {
	game.order<format>(messageId, [function](Game& game, Player& player, auto... values) {
		Guild* guild = guildOf(game, player);
		return guild ? function(game, *guild, player, std::move(values)...) : GuildResult::NoGuild;
	});
}

void answerShop(Game& game);
void answerGuildSkills(Game& game);
void answerBeast(Game& game);
void answerTournament(Game& game);

/// A blessing lets the beast grow.
void feedBeast(Guild& guild);
/// The beast goes when its time is over; returns whether it has just gone.
bool endVisit(Game& game, Guild& guild);
/// Calls the players whose guilds will fight soon.
void callToTournament(Game& game);

} // namespace localserver
