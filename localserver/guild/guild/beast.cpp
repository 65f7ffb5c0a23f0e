/*
 * Runs the guild's beast: members bless it for coins and growth, call it for a visit and ask it
 * for help. The times of the visit lie in the guild, while each member's help and blessing pause
 * lie in its GuildLife. A visit lasts while until is ahead of the clock. Afterwards endVisit has
 * to clear the help, because beastPercents reads the stored number without looking at the time.
 */
#include "config/Vip.h"
#include "localserver/guild/guild/members.h"

#include "localserver/deeds.h"

/// The divine beast that the guild raises together.
namespace localserver {

namespace {

using enum GuildResult;

constexpr double stay = 2 * oneHour, between = 8 * oneHour, blessingPause = 4 * oneHour;
constexpr int levelsForColour = 5, orange = 4, highest = 60, growth = 10;

// Level 5 gives 4 / 5 = 0, level 6 gives 1, and from level 21 on the colour stays at 4.
int colourOf(const GuildBeast& beast) { return std::min((beast.level - 1) / levelsForColour, orange); }
int expFor(const GuildBeast& beast) { return beast.level >= highest ? 0 : 100 + 50 * beast.level; }
int rewardOf(const GuildBeast& beast) { return 5000 + 1500 * beast.level; }
int helpOf(const GuildBeast& beast) { return 2 + 2 * colourOf(beast); }
bool isThere(const Game& game, const Guild& guild) { return guild.beast.until > game.steady(); }

GuildResult bless(Game& game, Player& player) {
	Guild* guild = guildOf(game, player);
	if (!guild) return NoGuild;
	auto& life = player.state<GuildLife>();
	if (life.blessing > game.steady()) return BlessedLately;
	life.blessing = game.steady() + blessingPause;
	did(game, player, Deed::BlessBeast);
	// Paid before the feeding, so a blessing that lifts the beast from level 1 to 2 still brings
	// 5000 + 1500 * 1 = 6500 coins.
	earn(player, {.coins = rewardOf(guild->beast)});
	feedBeast(*guild);
	return Done;
}

GuildResult call(Game& game, Guild& guild, const Player& player) {
	if (isThere(game, guild)) return BeastThere;
	if (guild.beast.next > game.steady()) return CalledLately;
	guild.beast.until = game.steady() + stay;
	// Counted from the call, not from the end of the visit: two hours of stay leave six of
	// waiting.
	guild.beast.next = game.steady() + between;
	// It comes to its best friends by itself.
	for (const auto& member : guild.members)
		if (Player* who = game.people.find(member.id);
		    who && (who->invented || who->vip >= vipFor(Config::Perk::BeastHelp)))
			who->state<GuildLife>().beastHelp = helpOf(guild.beast);
	tellMembers(game, guild, player.id);
	return Done;
}

GuildResult ask(Game& game, const Guild& guild, Player& player) {
	if (!isThere(game, guild)) return BeastAway;
	auto& life = player.state<GuildLife>();
	if (life.beastHelp > 0) return HelpedAlready;
	life.beastHelp = helpOf(guild.beast);
	return Done;
}

} // namespace

void feedBeast(Guild& guild) {
	auto& beast = guild.beast;
	beast.exp += growth;
	// A need of 0 stands for the highest level, where exp goes on growing but the level stays.
	if (const int need = expFor(beast); need > 0 && beast.exp >= need) {
		beast.exp -= need;
		++beast.level;
	}
}

bool endVisit(Game& game, Guild& guild) {
	// A zero marks a visit already cleared up, so true comes once for each visit.
	if (guild.beast.until == 0 || isThere(game, guild)) return false;
	guild.beast.until = 0;
	for (const auto& member : guild.members)
		if (Player* who = game.people.find(member.id)) who->state<GuildLife>().beastHelp = 0;
	return true;
}

Config::GoodsAttributes beastPercents(const Player& player) {
	const int help = player.state<GuildLife>().beastHelp;
	return {.att = help, .def = help, .hp_lim = help};
}

void answerBeast(Game& game) {
	game.answer(18030, [&](Player& player, MessageReader&, MessageWriter& out) {
		static constexpr const char* gains[] = {"攻击", "防御", "生命"};
		Guild* guild = guildOf(game, player);
		// Comes before the reply is written, so that help from a visit that is over isn't reported
		// as still there.
		if (guild) endVisit(game, *guild);
		const GuildBeast beast = guild ? guild->beast : GuildBeast();
		const auto& life = player.state<GuildLife>();
		// Its strength fades until it goes.
		const int most = 100'000 * beast.level;
		// With one of the two hours left, a beast of level 2 shows 100000 of 200000.
		const int left = static_cast<int>(most * std::clamp((beast.until - game.steady()) / stay, 0.0, 1.0));
		out.write<"cciiiicicii">(colourOf(beast), beast.level, beast.exp, expFor(beast), left, most,
		                         beast.until > game.steady(), rewardOf(beast), life.beastHelp > 0,
		                         game.secondsUntil(beast.next), game.secondsUntil(life.blessing));
		int key = 0;
		out.list(gains, [&](const char* name) { out.write<"hsc">(++key, name, helpOf(beast)); });
	});
	orderOfMember(game, 18031, call);
	game.answer(18032, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto result = bless(game, player);
		out.write<"cI">(result, player.coins);
	});
	orderOfMember(game, 18033, ask);
}

} // namespace localserver
