/*
 * Runs a guild's fight through the floors of the cave, where one boss at a time is awake and keeps
 * its wounds between strikes. caveOf fills a floor and must come before the guild's cave is read,
 * since it may start a new one. Players strike through challenge with a real battle, invented
 * members through strikeBoss with a drawn amount, and both end in hurt, which lowers the life,
 * keeps the ranking and tells the guild. Beaten bosses leave chests, one for each member.
 */
#include "localserver/guild/guildCave/GuildCave.h"

#include "config/Mon.h"
#include "config/Skill.h"
#include "localserver/Tries.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/guild/guild/members.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/chat/Chat.h"

/// The demon cave: seven floors of sleepers that the whole guild wakes, one after another.
namespace localserver {

namespace {

/// Result codes; the list BossResult has their texts.
enum class CaveResult {
	Failed = 0,
	Done = 1,
	NoTries = 2,
	NoDiamonds = 3,
	GuildTooLow = 4,
	NoRight = 5,
	Beaten = 6,
	Asleep = 7,
	NotBeaten = 8,
	ChestTaken = 9,
	HadChest = 10,
	BoughtAll = 11,
	/// The boss was hurt, and stands.
	Struck = 12,
	/// Nobody is left to strike at today.
	Cleared = 13,
	/// No floor lies below this one.
	Deepest = 14,
};

// A day has three strikes for nothing and up to five more for 50, 100, 150, 200 and 250 diamonds.
constexpr int floors = 7, freeStrikes = 3, purchases = 5, chestsEach = 12;
/// The level that a guild needs for a floor.
int levelFor(int floor) { return 3 * floor - 2; }

struct CaveTries : Tries {
	static constexpr const char* name = "guildCave";
};

/// In diamonds; each one of a day costs more.
int priceOfStrike(const Game& game, const CaveTries& tries) { return 50 * (tries.bought.used(game) + 1); }

/// The bosses of a floor, as rows of Mon.
std::vector<int> bossesOf(int floor) {
	std::vector<int> all;
	constexpr int first = 12'000;
	// Floor 3 starts at 12031 and goes on until an id is missing. Mon therefore needs a gap before
	// 12041, or the next floor's bosses would be taken in.
	for (int id = first + floor * 10 + 1; Config::Mon.find(id); ++id) all.push_back(id);
	return all;
}

/// So much that a guild needs many strikes; and who strikes alone doesn't stand for long.
int lifeOf(int boss) { return percent(Fighter::monster(boss).attributes.hp_lim, 2500); }
Fighter awakened(int boss, int life) {
	Fighter one = Fighter::monster(boss);
	// The boss fights with 25 times the life and four times the attack of its row. hp is what
	// earlier strikes have left, so the guild's damage adds up.
	one.attributes.hp_lim = lifeOf(boss);
	one.attributes.att = percent(one.attributes.att, 400);
	one.hp = life;
	one.pos = 2;
	// A share of so much life would give back more than a whole team takes.
	one.tricks.leech = one.tricks.revive = 0;
	// Takes away the skills whose target is its own side. Skills that Config doesn't know are
	// kept.
	std::erase_if(one.skills, [](int id) {
		constexpr int ownSide = 1;
		const auto* skill = Config::Skill.find(id);
		return skill && skill->target <= ownSide;
	});
	return one;
}

bool isCleared(const GuildCave& cave) {
	// Also true for a cave that was never filled, which is why caveOf asks for an empty life on
	// its own.
	return std::ranges::all_of(cave.life, [](int life) { return life == 0; });
}

/// Whether a guild goes on to the next floor when this one is cleared.
bool goesDeeper(const Guild& guild) {
	const auto& cave = guild.cave;
	return cave.deeper && cave.floor < floors && guild.level >= levelFor(cave.floor + 1);
}

GuildCave& caveOf(const Game& game, Guild& guild) {
	auto& cave = guild.cave;
	// A floor that isn't cleared stays for as many days as it takes, with its damage and chests. A
	// cleared one stays until the day changes.
	if (!cave.life.empty() && (!isCleared(cave) || cave.day == game.today())) return cave;
	// A new day fills a floor that was cleared, or the next one.
	if (!cave.life.empty() && goesDeeper(guild)) ++cave.floor;
	// Everything not named here starts empty: the life, the damage ranking and the chests.
	cave = {.floor = cave.floor, .deeper = cave.deeper, .day = game.today()};
	for (int boss : bossesOf(cave.floor)) cave.life.push_back(lifeOf(boss));
	return cave;
}

/// The place of the boss that is awake, from 0; behind the last one when all are beaten.
size_t awakeIn(const GuildCave& cave) {
	// Bosses are only hurt while awake, so those before this place are at 0. The place is thus
	// also the number of beaten bosses.
	return static_cast<size_t>(std::ranges::find_if(cave.life, [](int life) { return life > 0; }) - cave.life.begin());
}

// Goods to be unpacked, one for each floor: 350002 for striking on floor 1, and 350022 for beating
// a boss there.
int challengeGift(const GuildCave& cave) { return 350'000 + 2 * cave.floor; }
int victoryGift(const GuildCave& cave) { return 350'020 + 2 * cave.floor; }

void hurt(Game& game, Guild& guild, size_t place, int player, int damage) {
	auto& cave = guild.cave;
	cave.life[place] = std::max(0, cave.life[place] - damage);
	// A cleared floor stays as it is until the next day, however long it took.
	if (isCleared(cave)) cave.day = game.today();
	// Callers pass no more than the life that was left, so a last blow doesn't count for more than
	// it took.
	cave.damage[player] += damage;
	for (Player* who : playersOf(game, &guild))
		who->push(MessageWriter(18107).write<"cI">(place + 1, cave.life[place]));
	// What happened long ago isn't told now.
	constexpr double lately = 90;
	const Player* victor = game.people.find(player);
	// Goes on only when this blow beat the boss and the victor can be named.
	if (cave.life[place] > 0 || !victor || game.steady() - guild.lived > lately) return;
	const int boss = Config::Mon[bossesOf(cave.floor)[place]].icon;
	say(game, *victor, Ring::Guild, fmt::format("{}被我打倒了，大家快来魔窟开宝箱！", Config::Goods[boss].goods_name));
}

CaveResult check(const Game& game, Player& player, const GuildCave& cave, int number) {
	using enum CaveResult;
	// number counts from 1. For 0 the place wraps round to a huge value, but number < 1 refuses it
	// before it is used.
	const size_t awake = awakeIn(cave), place = static_cast<size_t>(number - 1);
	if (!player.mayOpen("guildCave") || number < 1 || place >= cave.life.size()) return Failed;
	// Tries are asked for last, so a player without any still learns that a boss is beaten or
	// asleep.
	if (place != awake) return place < awake ? Beaten : Asleep;
	return player.state<CaveTries>().left(game, freeStrikes) > 0 ? Done : NoTries;
}

void challenge(Game& game, Player& player, int number, MessageWriter& out) {
	using enum CaveResult;
	Guild* guild = guildOf(game, player);
	const auto result = guild ? check(game, player, caveOf(game, *guild), number) : Failed;
	if (result != Done) {
		// A refusal has the same form as a fight, with zeros and an empty report, so that the
		// client can read both alike.
		out.write<"ciii">(result, 0, 0, 0);
		BattleReport().write(out);
		return;
	}
	player.state<CaveTries>().use(game, freeStrikes);
	// Can be read directly here, because caveOf has already run for the check above.
	auto& cave = guild->cave;
	const size_t place = static_cast<size_t>(number - 1);
	const int id = bossesOf(cave.floor)[place], before = cave.life[place];
	const BattleReport report = fight(teamOf(player), {awakened(id, before)}, game.chance);
	// With 250000 before and 180000 left the damage is 70000. The clamp keeps it between nothing
	// and all that was left.
	const int damage = before - std::clamp(report.defenders.front().hpLeft, 0, before);
	hurt(game, *guild, place, player.id, damage);
	const bool beaten = cave.life[place] == 0;
	// The gift for the strike is given whether or not the boss falls; the one for victory comes on
	// top.
	handOver(player, unpack(player, challengeGift(cave), game.chance));
	if (beaten) handOver(player, unpack(player, victoryGift(cave), game.chance));
	out.write<"ciii">(beaten ? Done : Struck, challengeGift(cave), beaten ? victoryGift(cave) : 0, damage);
	report.write(out);
}

CaveResult openChest(Game& game, Player& player, int boss, int chest) {
	using enum CaveResult;
	Guild* guild = guildOf(game, player);
	if (!guild) return Failed;
	auto& cave = caveOf(game, *guild);
	if (boss < 1 || std::cmp_greater(boss, cave.life.size()) || chest < 1 || chest > chestsEach) return Failed;
	if (cave.life[static_cast<size_t>(boss - 1)] > 0) return NotBeaten;
	auto& opened = cave.chests[boss];
	// A member gets one chest from each boss, whichever number it had. This is asked before
	// whether the chest is taken.
	for (const auto& [number, other] : opened)
		if (other.opener == player.id) return HadChest;
	if (opened.contains(chest)) return ChestTaken;
	constexpr int firstGift = 350'041, gifts = 5;
	// Deeper floors move the draw up. Floor 1 has a best of 1 and gives 350041 or 350042; floor 7
	// has a best of 4 and gives 350043 to 350045.
	const int best = std::min(gifts - 1, 1 + cave.floor / 2);
	const int gift = firstGift + game.chance.between(std::max(0, best - 2), best);
	opened[chest] = {.opener = player.id, .gift = gift, .name = player.name};
	// An invented member's chest is marked as taken, but nothing is unpacked for it.
	if (!player.invented) give(player, unpack(player, gift, game.chance));
	return Done;
}

} // namespace

void strikeBoss(Game& game, Guild& guild, Player& member) {
	auto& cave = caveOf(game, guild);
	// The strike is spent before anything else, so without one the member doesn't open chests
	// either.
	if (!member.state<CaveTries>().use(game, freeStrikes)) return;
	const size_t awake = awakeIn(cave);
	// Who comes late still finds a chest.
	for (int boss = 1; std::cmp_less_equal(boss, awake); ++boss)
		openChest(game, member, boss, game.chance.between(1, chestsEach));
	if (awake >= cave.life.size()) return;
	// The strong do more, though no one beats a boss alone.
	const int most = percent(lifeOf(bossesOf(cave.floor)[awake]), game.chance.between(10, 20));
	const int strength = percent(memberPower(game, member.id), game.chance.between(25, 45));
	// The least of three: a share of the boss's full life, a share of the member's power, and what
	// is left. With 37500, 24000 and 9000 it does 9000. As the first is 20 percent at most, a boss
	// needs at least five such strikes.
	hurt(game, guild, awake, member.id, std::min({most, strength, cave.life[awake]}));
}

void guildCaveModule(Game& game) {
	using enum CaveResult;
	game.answer(18100, [&](Player& player, MessageReader&, MessageWriter& out) {
		Guild* guild = guildOf(game, player);
		// Without a guild a fresh cave is shown, which has no bosses.
		const GuildCave cave = guild ? caveOf(game, *guild) : GuildCave();
		const auto& tries = player.state<CaveTries>();
		out.write<"ccii">(cave.floor, guild && goesDeeper(*guild), priceOfStrike(game, tries),
		                  player.mayOpen("guildCave") ? tries.left(game, freeStrikes) : 0);
		const auto bosses = bossesOf(cave.floor);
		size_t place = 0;
		out.list(cave.life, [&](int life) {
			// place is raised here, so the number written next counts from 1.
			const int boss = bosses[place++];
			out.write<"ciIIii">(place, boss, lifeOf(boss), life, challengeGift(cave), victoryGift(cave));
		});
	});
	game.answer(18101, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const bool deeper = in.read<"c">() != 0;
		Guild* guild = guildOf(game, player);
		const int needed = guild ? levelFor(guild->cave.floor + 1) : 0;
		// Turning the wish off needs no level and no further floor, only the right to do it. The
		// wish takes effect when caveOf next fills the cave after a cleared floor, and goesDeeper
		// asks for the level again then.
		const auto result = !guild                                  ? Failed
		                    : !leads(*guild, player)                ? NoRight
		                    : deeper && guild->cave.floor == floors ? Deepest
		                    : deeper && guild->level < needed       ? GuildTooLow
		                                                            : Done;
		if (result == Done) guild->cave.deeper = deeper;
		out.write<"cc">(result, needed);
	});
	game.answer(18102, [&](Player& player, MessageReader&, MessageWriter& out) {
		Guild* guild = guildOf(game, player);
		std::vector<std::pair<int64_t, Player*>> ranking;
		if (guild)
			for (auto [id, damage] : caveOf(game, *guild).damage)
				if (Player* who = game.people.find(id); who && guild->find(id)) ranking.push_back({damage, who});
		// Highest damage first; equal ones keep the order they had.
		std::ranges::stable_sort(ranking, std::greater(), [](const auto& each) { return each.first; });
		int place = 0;
		out.list(ranking, [&](const auto& entry) {
			const Player& who = *entry.second;
			out.write<"isics">(memberPower(game, who.id), std::to_string(entry.first), ++place, who.job, who.name);
		});
	});
	game.answer(18103, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int boss = in.read<"c">();
		Guild* guild = guildOf(game, player);
		std::map<int, CaveChest> chests;
		// The number of beaten bosses is the last one whose chests can be seen. For others the
		// list is empty.
		if (guild && boss >= 1 && std::cmp_less_equal(boss, awakeIn(caveOf(game, *guild)))) {
			if (guild->cave.chests.contains(boss)) chests = guild->cave.chests[boss];
			// Fills up the copy, so that closed chests are listed too. The guild's own map must
			// not get these entries, because openChest takes any entry for a chest that is taken.
			for (int number = 1; number <= chestsEach; ++number) chests[number];
		}
		out.list(chests, [&](const auto& entry) {
			const auto& [number, chest] = entry;
			out.write<"ccis">(chest.opener != 0, number, chest.gift, chest.name);
		});
	});
	game.order<"cc">(18104, openChest);
	game.answer(18105, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& tries = player.state<CaveTries>();
		Guild* guild = guildOf(game, player);
		// Payment comes last, so nothing is taken when the floor is cleared or all five were
		// bought.
		auto result = !guild                                                ? Failed
		              : isCleared(caveOf(game, *guild))                     ? Cleared
		              : tries.bought.left(game, purchases) == 0             ? BoughtAll
		              : !pay(player, {.golds = priceOfStrike(game, tries)}) ? NoDiamonds
		                                                                    : Done;
		if (result == Done) tries.buy(game);
		// Written after the purchase, so the price is that of the next strike: after the first for
		// 50 it says 100.
		out.write<"cih">(result, tries.left(game, freeStrikes), priceOfStrike(game, tries));
	});
	game.answer(18106, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int boss = in.read<"c">();
		challenge(game, player, boss, out);
	});
}

} // namespace localserver
