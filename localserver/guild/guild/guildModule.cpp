/*
 * Answers the client's guild messages: finding, founding and joining guilds, signing in, giving,
 * ranks and the leader's decisions. The handlers at the end read a message and pass it to a
 * function above, which checks first, changes the guild or the player's GuildLife last, and
 * returns a GuildResult for the reply. Changes that other members should see go out through
 * tellMembers, often without the player who asked, since that one gets the reply. A timer also
 * lets the guilds of players in the game live on, and guildModule registers the shop, skills,
 * beast and tournament too.
 */
#include "config/GuildBuild.h"
#include "engine/base/Utf8.h"
#include "localserver/deeds.h"
#include "localserver/guild/guild/members.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/start/login/roleName.h"

namespace localserver {

namespace {

using enum GuildResult;
constexpr int priceOfGuild = 300, giftsADay = 10;

// ---- Finding a guild ----

void writeList(MessageWriter& out, const std::vector<Guild*>& guilds) {
	out.list(guilds, [&](const Guild* guild) {
		out.write<"ihhcscc">(guild->id, serverId, platformId, guild->level, guild->name, guild->members.size(),
		                     roomOf(*guild));
	});
}

/// Some that still have room and would take the player, others each time.
std::vector<Guild*> proposals(Game& game, const Player& player) {
	constexpr size_t most = 10;
	auto all = guildsByPower(game);
	// Leaves out the guilds that enter would refuse as Full or TooWeak. The player's power is
	// worked out once, in the capture, and not for each guild.
	std::erase_if(all, [power = teamPowerOf(player)](const Guild* guild) {
		return std::cmp_greater_equal(guild->members.size(), roomOf(*guild)) || power < guild->joinPower;
	});
	while (all.size() > most) game.chance.draw(all);
	return all;
}

GuildResult checkName(Game& game, const std::string& name) {
	// The check for role names also reports names that people bear. That one result is let
	// through, and the name is then compared with those of the guilds. A guild's own present name
	// counts as taken too.
	const Creation check = checkRoleName(name, game.people);
	// A guild may be called as a person is.
	if (check != Creation::Done && check != Creation::NameTaken) return BadName;
	const auto all = guildsByPower(game);
	return std::ranges::find(all, name, &Guild::name) == all.end() ? Done : NameTaken;
}

/// Whether somebody may be in a guild now.
GuildResult checkFree(Game& game, const Player& player) {
	if (guildOf(game, player)) return HasGuild;
	return game.steady() - player.state<GuildLife>().leftAt < oneDay ? JustLeft : Done;
}

GuildResult create(Game& game, Player& player, const std::string& name) {
	if (auto result = checkFree(game, player); result != Done) return result;
	if (auto result = checkName(game, name); result != Done) return result;
	// Paying comes after the other checks, so a refused name or a player who isn't free costs
	// nothing.
	if (!pay(player, {.golds = priceOfGuild})) return NoDiamonds;
	found(game, player, name);
	announceDeed(game, name, fmt::format(" 成立，{}等着伙伴们推门进来！", player.name));
	return Done;
}

GuildResult enter(Game& game, const Player& player, engine::Key wanted) {
	if (auto result = checkFree(game, player); result != Done) return result;
	Guild* guild = findGuild(game, wanted.id);
	if (!guild) return Unknown;
	// Room and power are checked again here, because the id comes from the client and the guild
	// may have filled up or raised its condition since it was listed.
	if (std::cmp_greater_equal(guild->members.size(), roomOf(*guild))) return Full;
	if (teamPowerOf(player) < guild->joinPower) return TooWeak;
	join(*guild, player);
	tellMembers(game, *guild, player.id);
	return Done;
}

// ---- The guild ----

void writeGuild(Game& game, const Player& player, MessageWriter& out) {
	Guild* guild = guildOf(game, player);
	if (!guild) {
		// Without a guild the reply ends after this one code; the other fields follow only after
		// Done.
		out.write<"c">(NoGuild);
		return;
	}
	const auto& life = player.state<GuildLife>();
	out.write<"cicscciis">(Done, guild->id, guild->level, guild->name, guild->members.size(), roomOf(*guild),
	                       guild->exp, expForNextGuildLevel(*guild), guild->notice);
	// The rank is read without a check: whoever guildOf finds a guild for must be among its
	// members.
	out.write<"iicccci">(guild->money, life.build, guild->find(player.id)->rank, guild->college, guild->shop,
	                     life.signIns.left(game, 1), guild->joinPower);
}

GuildResult signIn(Game& game, Player& player, int& coins) {
	const Guild* guild = guildOf(game, player);
	if (!guild) return NoGuild;
	auto& life = player.state<GuildLife>();
	if (life.signIns.left(game, 1) == 0) return Signed;
	life.signIns.use(game);
	did(game, player, Deed::SignInAtGuild);
	// Set only on success, so the caller's 0 stands in refusals. A guild of level 3 gives 10000 +
	// 2000 * 3 = 16000.
	coins = 10'000 + 2000 * guild->level;
	earn(player, {.coins = coins});
	return Done;
}

/// The gift that costs this, or nothing.
const Config::GuildBuildRow* giftFor(int coins, int golds) {
	// The client names a gift by its price. Both numbers have to match one row, so a made-up price
	// finds nothing and donate answers Failed.
	for (const auto& row : Config::GuildBuild)
		if (row.buildCoin == coins && row.buildGold == golds) return &row;
	return nullptr;
}

GuildResult donate(Game& game, Player& player, const Config::GuildBuildRow* gift) {
	Guild* guild = guildOf(game, player);
	if (!guild) return NoGuild;
	if (!gift) return Failed;
	auto& life = player.state<GuildLife>();
	if (player.vip < gift->need_vip) return VipTooLow;
	if (life.gifts.left(game, giftsADay) == 0) return GivenAll;
	// The last check, as it takes the price. The gift is counted and rewarded only after it, so a
	// player who can't pay keeps the day's try.
	if (!pay(player, {.golds = gift->buildGold, .coins = gift->buildCoin}))
		return gift->buildGold ? NoDiamonds : NoCoins;
	life.gifts.use(game);
	did(game, player, Deed::DonateToGuild);
	life.build += gift->guildBuild;
	enrich(*guild, gift->guildMoney, gift->guildExp);
	tellMembers(game, *guild, player.id);
	return Done;
}

// ---- Members ----

GuildResult quit(Game& game, Guild& guild, Player& player) {
	// A leader with other members has to hand over the rank first; one who is alone may go, which
	// ends the guild.
	if (guild.find(player.id)->rank == GuildRank::Leader && guild.members.size() > 1) return IsLeader;
	// Kept because the guild is gone once its last member leaves. Afterwards it is looked up by
	// this id instead of using the reference.
	const int id = guild.id;
	leave(game, guild, player.id);
	player.state<GuildLife>().leftAt = game.steady();
	if (const Guild* rest = findGuild(game, id)) tellMembers(game, *rest);
	return Done;
}

GuildResult remove(Game& game, Guild& guild, const Player& player, engine::Key whom) {
	const auto* member = guild.find(whom.id);
	if (!member) return NoMember;
	// A smaller rank value stands higher, so this refuses equals, superiors and the player itself.
	if (member->rank <= guild.find(player.id)->rank || !leads(guild, player)) return NoRight;
	leave(game, guild, whom.id);
	// Told after leaving, so that the message says it has no guild. tellMembers no longer reaches
	// it.
	if (Player* removed = game.people.find(whom.id)) tellGuild(game, *removed);
	tellMembers(game, guild, player.id);
	return Done;
}

GuildResult setRank(Game& game, Guild& guild, const Player& player, engine::Key whom, int rank) {
	auto *member = guild.find(whom.id), *own = guild.find(player.id);
	if (!member) return NoMember;
	// Nobody changes their own rank; a leader steps down by naming another one.
	if (own->rank != GuildRank::Leader || member == own) return NoRight;
	if (rank < int(GuildRank::Leader) || rank > int(GuildRank::Member)) return Failed;
	const auto deputies = std::ranges::count(guild.members, GuildRank::Deputy, &GuildMember::rank);
	// Somebody who is a deputy already takes no new place: with three deputies, naming one of them
	// again is Done, while a fourth gets EnoughDeputies.
	if (GuildRank(rank) == GuildRank::Deputy && member->rank != GuildRank::Deputy && deputies >= mostDeputies)
		return EnoughDeputies;
	member->rank = GuildRank(rank);
	// Handing over makes the old leader a plain member, which keeps a single leader in the guild.
	if (member->rank == GuildRank::Leader) own->rank = GuildRank::Member;
	// Goes to the player as well, whose own rank may have changed.
	tellMembers(game, guild);
	return Done;
}

void writeMembers(Game& game, const Player& player, MessageWriter& out) {
	const Guild* guild = guildOf(game, player);
	out.list(guild ? guild->members : std::vector<GuildMember>(), [&](const GuildMember& member) {
		// Relies on each member's id being known to game.people; invented members are looked up
		// there as well.
		const Player& who = *game.people.find(member.id);
		out.write<"kchs">(who.key(), who.turn, who.level, who.name);
		out.write<"cicci">(who.job, memberPower(game, who.id), member.rank, isOnline(game, who),
		                   who.state<GuildLife>().build);
	});
}

// ---- What the leader decides ----

GuildResult setNotice(Game& game, const Player& player, std::string notice) {
	Guild* guild = guildOf(game, player);
	if (!guild) return NoGuild;
	if (guild->find(player.id)->rank != GuildRank::Leader) return NoRight;
	constexpr size_t longest = 60;
	// Counted in characters and not in bytes, so a Chinese text may be as long as a Latin one.
	if (engine::characterCount(notice) > longest) return Failed;
	guild->notice = std::move(notice);
	tellMembers(game, *guild, player.id);
	return Done;
}

GuildResult setCondition(Game& game, const Player& player, int power) {
	Guild* guild = guildOf(game, player);
	if (!guild) return NoGuild;
	if (guild->find(player.id)->rank != GuildRank::Leader) return NoRight;
	if (power < 0) return Failed;
	guild->joinPower = power;
	return Done;
}

GuildResult rename(Game& game, Guild& guild, Player& player, const std::string& name) {
	constexpr int card = 21002;
	if (guild.find(player.id)->rank != GuildRank::Leader) return NoRight;
	if (auto result = checkName(game, name); result != Done) return result;
	// Taken once the rank and the name have passed, so a refused name doesn't use up the card.
	if (!take(player, card)) return Failed;
	guild.name = name;
	tellMembers(game, guild, player.id);
	return Done;
}

} // namespace

void tellGuild(Game& game, Player& player) {
	// Has the number and layout of the answer to 18004, so the client reads news and replies
	// alike.
	MessageWriter news(18004);
	writeGuild(game, player, news);
	player.push(std::move(news));
}

void guildModule(Game& game) {
	game.answer(18000,
	            [&](Player& player, MessageReader&, MessageWriter& out) { writeList(out, proposals(game, player)); });
	game.answer(18001, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"c">(Done);
		writeList(out, proposals(game, player));
	});
	game.answer(18002, [&](Player&, MessageReader& in, MessageWriter& out) {
		const auto wanted = in.read<"s">();
		auto all = guildsByPower(game);
		// Keeps guilds with the text in their name or with exactly this id: "12" finds guild 12,
		// but guild 120 only by its name. An empty text finds nothing and gives Unknown.
		std::erase_if(all, [&](const Guild* guild) {
			return wanted.empty() ||
			       (guild->name.find(wanted) == std::string::npos && std::to_string(guild->id) != wanted);
		});
		out.write<"c">(all.empty() ? Unknown : Done);
		writeList(out, all);
	});
	game.order<"s">(18003, create);
	game.answer(18004, [&](Player& player, MessageReader&, MessageWriter& out) {
		// Runs before the writing, so the reply shows what the invented members have just done.
		if (Guild* guild = guildOf(game, player)) live(game, *guild);
		writeGuild(game, player, out);
	});
	game.answer(18005, [&](Player& player, MessageReader&, MessageWriter& out) {
		int coins = 0;
		const auto result = signIn(game, player, coins);
		out.write<"ciI">(result, coins, player.coins);
	});
	game.answer(18006, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [coins, golds] = in.read<"ii">();
		const auto* gift = giftFor(coins, golds);
		const auto result = donate(game, player, gift);
		const bool given = result == Done;
		// Done means that a gift was found, so the pointer is read only when it isn't null.
		out.write<"ciiiIi">(result, given ? gift->guildMoney : 0, given ? gift->guildBuild : 0,
		                    player.state<GuildLife>().build, player.coins, player.golds);
	});
	game.answer(18011, [&](Player& player, MessageReader&, MessageWriter& out) { writeMembers(game, player, out); });
	orderOfMember(game, 18012, quit);
	game.answer(18013, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [power, level] = in.read<"ic">();
		const auto result = setCondition(game, player, power);
		const Guild* guild = guildOf(game, player);
		// Sends the condition that holds now, so after a refusal the client gets the old value
		// back.
		out.write<"cic">(result, guild ? guild->joinPower : 0, 0);
	});
	game.answer(18014, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const auto result = setNotice(game, player, in.read<"s">());
		const Guild* guild = guildOf(game, player);
		out.write<"cs">(result, guild ? guild->notice : "");
	});
	orderOfMember<"k">(game, 18015, remove);
	game.order<"k">(18016, enter);
	orderOfMember<"kc">(game, 18017, setRank);
	orderOfMember<"s">(game, 18021, rename);
	game.everySecond([&](int) {
		callToTournament(game);
		if (!game.options.idleBattles) return;
		std::set<Guild*> guilds;
		// The set has each guild live once a second, however many of its members are in the game.
		// Players without a guild add a null, which the loop below skips.
		for (const Player* player : game.playersIn()) guilds.insert(guildOf(game, *player));
		for (Guild* guild : guilds)
			if (guild && live(game, *guild)) tellMembers(game, *guild);
	});
	answerShop(game);
	answerGuildSkills(game);
	answerBeast(game);
	answerTournament(game);
}

} // namespace localserver
