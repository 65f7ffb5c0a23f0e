/*
 * Lets members learn skills at the college and leaders raise it. The table of skills drives the
 * learning, the list for the client and the sum in guildBonus, so a new row shows up in the three.
 * Levels are kept in the player's GuildLife and the college in the guild: the college limits what
 * can be learnt next, but guildBonus doesn't ask for it.
 */
#include "localserver/guild/guild/members.h"
#include "localserver/pets/pet/Pets.h"

/// What members learn at the guild's college.
namespace localserver {

namespace {

using enum GuildResult;
using Config::GoodsAttributes;

/// Each skill raises two attributes, by so much a level; more for trainers who have come further.
struct Skill {
	int id;
	const char* name;
	struct {
		const char* name;
		// Points to the attribute that grows, so guildBonus can add up the table without a case
		// for each skill.
		int GoodsAttributes::*value;
		int growth;
	} gains[2];
};
constexpr Skill skills[] = {
    {1, "星芒之刃", {{"攻击", &GoodsAttributes::att, 12}, {"命中", &GoodsAttributes::hit, 8}}},
    {2, "岩心之铠", {{"防御", &GoodsAttributes::def, 8}, {"坚韧", &GoodsAttributes::ten, 8}}},
    {3, "风行之靴", {{"闪避", &GoodsAttributes::dodge, 8}, {"暴击", &GoodsAttributes::crit, 8}}},
    {4, "潮衣之护", {{"物抗", &GoodsAttributes::def_p, 8}, {"法抗", &GoodsAttributes::def_m, 8}}},
};
constexpr int levelsForCollege = 3;

int levelOf(const Player& player, int skill) {
	const auto& levels = player.state<GuildLife>().skills;
	auto found = levels.find(skill);
	return found == levels.end() ? 0 : found->second;
}

int gainOf(const Player& player, int growth, int level) {
	// Power grows a little faster than the square of the trainer's level.
	constexpr int from = 60;
	// Up to level 60 the gain is just growth * level.
	const int further = std::max(from, player.level);
	// Multiplies before each division, as further / from alone would drop the fraction. For growth
	// 12, skill level 1 and a trainer of level 90: 12 * 90 / 60 = 18, then 18 * 90 / 60 = 27.
	return growth * level * further / from * further / from;
}

/// What it takes to reach a level.
int contributionFor(int level) { return 15 * level; }
int diamondsFor(int level) { return 2 * level; }
// Three skill levels for each level of the college: 1 to 3 need college 1, and 4 needs college 2.
// With the college ending at 30, skills end at 90.
int collegeFor(int level) { return (level - 1) / levelsForCollege + 1; }
int priceOfCollege(const Guild& guild) { return 800 * guild.college; }

GuildResult learn(Game&, const Guild& guild, Player& player, int id) {
	const auto* skill = std::ranges::find(skills, id, &Skill::id);
	if (skill == std::end(skills)) return Failed;
	const int next = levelOf(player, id) + 1;
	auto& life = player.state<GuildLife>();
	if (collegeFor(next) > highestGuild) return Highest;
	if (collegeFor(next) > guild.college) return CollegeTooLow;
	// Checked before pay takes the diamonds, so a lack of contribution costs nothing.
	if (life.build < contributionFor(next)) return NoContribution;
	if (!pay(player, {.golds = diamondsFor(next)})) return NoDiamonds;
	life.build -= contributionFor(next);
	life.skills[id] = next;
	return Done;
}

GuildResult raiseCollege(Game& game, const Player& player, Guild* guild) {
	if (!guild) return NoGuild;
	if (!leads(*guild, player)) return NoRight;
	if (guild->college >= highestGuild) return Highest;
	// The college can't get ahead of the guild's own level.
	if (guild->college >= guild->level) return GuildTooLow;
	if (guild->money < priceOfCollege(*guild)) return NoFunds;
	// The price depends on the present college level, so it has to be taken before the level goes
	// up.
	guild->money -= priceOfCollege(*guild);
	++guild->college;
	tellMembers(game, *guild, player.id);
	return Done;
}

} // namespace

GoodsAttributes guildBonus(const Player& player) {
	// Skills not learnt count as level 0 and add nothing. Only the player's own state is read, so
	// learnt levels count without a guild too.
	GoodsAttributes sum;
	for (const auto& skill : skills)
		for (const auto& gain : skill.gains) sum.*gain.value += gainOf(player, gain.growth, levelOf(player, skill.id));
	return sum;
}

void answerGuildSkills(Game& game) {
	orderOfMember<"i">(game, 18018, learn);
	game.answer(18019, [&](Player& player, MessageReader&, MessageWriter& out) {
		Guild* guild = guildOf(game, player);
		const auto result = raiseCollege(game, player, guild);
		out.write<"cc">(result, guild ? guild->college : 0);
	});
	game.answer(18020, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.list(skills, [&](const Skill& skill) {
			// The costs and the text are for the next level; the text tells its whole gain, not
			// the difference from now.
			const int next = levelOf(player, skill.id) + 1;
			out.write<"isciics">(skill.id, skill.name, next, contributionFor(next), diamondsFor(next), collegeFor(next),
			                     fmt::format("{}+{}，{}+{}", skill.gains[0].name,
			                                 gainOf(player, skill.gains[0].growth, next), skill.gains[1].name,
			                                 gainOf(player, skill.gains[1].growth, next)));
		});
		const Guild* guild = guildOf(game, player);
		// A player without a guild still gets the list and its sums, with 0 as the price.
		out.write<"i">(guild ? priceOfCollege(*guild) : 0);
		const auto sum = guildBonus(player);
		constexpr int powerKey = 15;
		const std::pair<int, int> gains[] = {{7, sum.att},    {8, sum.def},    {9, sum.hit},
		                                     {10, sum.dodge}, {11, sum.crit},  {12, sum.ten},
		                                     {13, sum.def_p}, {14, sum.def_m}, {powerKey, powerOf(sum)}};
		out.list<"ci">(gains);
	});
}

} // namespace localserver
