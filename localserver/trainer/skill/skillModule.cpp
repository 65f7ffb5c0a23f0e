/*
 * Raises a trainer's skills with inscriptions, and runs the study in which inscriptions are drawn,
 * merged, broken up into chips and bought with chips. The actions check their conditions before
 * they take anything and return a SkillResult. The handlers of the study send that code first and
 * add details only after Done. Grades, chips and free draws live in SkillState, the inscriptions
 * in the bag.
 */
#include "config/SkillCompCost.h"
#include "config/SkillDraw.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/trainer/skill/Skills.h"
#include "modules/trainer/skill/SkillUtils.h"

namespace localserver {

namespace {

namespace skill = mirevale::skill;
using Config::Skill;
using Config::SkillCompCost;
using Config::SkillDraw;
using Config::SkillRow;

/// The codes that the client has texts for.
enum class SkillResult {
	Failed = 0,
	Done = 1,
	Highest = 2,
	NoInscription = 3,
	NoCoins = 4,
	NoDiamonds = 5,
	TooFew = 6,
	UnequalLevels = 7,
	NoChips = 8,
	NotDisposable = 9,
	NotOpen = 11,
};

constexpr size_t studyPlaces = skill::StudyPlaces;

SkillResult raiseSkill(Player& player, int id) {
	using enum SkillResult;
	auto& skills = player.state<SkillState>();
	const SkillRow* row = Skill.find(id);
	// The id must be the one at the trainer's present grade. A repeated request with the old id
	// therefore fails instead of raising the skill twice.
	if (!row || skills.skill(row->element(), row->kind()) != id) return Failed;
	int next = skill::getNextSkill(id);
	// A next id without a row means that the skill has reached its last grade.
	if (!Skill.find(next)) return Highest;
	// The level that counts is that of the present row, not of the next one.
	if (row->lv > player.level) return NotOpen;
	// Taking the inscription is the last check, so none of the refusals above costs one.
	if (!take(player, skill::inscriptionOf(next))) return NoInscription;
	skills.grades[row->element() * 10 + row->kind()] = row->grade() + 1;
	return Done;
}

int freeDrawsLeft(const Player& player, int today) {
	const auto& skills = player.state<SkillState>();
	// A count from another day is treated as zero here without being changed; payDraw resets it.
	return SkillDraw[1].free - (skills.drawDay == today ? skills.freeDraws : 0);
}

SkillResult payDraw(Player& player, int kind, int today) {
	using enum SkillResult;
	const auto* way = SkillDraw.find(kind);
	if (!way) return Failed;
	if (!player.mayOpen("skill.study")) return NotOpen;
	// Free draws exist for kind 1 alone. Other kinds, and kind 1 once the free ones are used up,
	// are paid from golds, which the result codes call diamonds.
	if (kind != 1 || freeDrawsLeft(player, today) <= 0) return pay(player, {.golds = way->price}) ? Done : NoDiamonds;
	auto& skills = player.state<SkillState>();
	// std::exchange stores today and returns the old day, so the first free draw of a new day
	// clears the count before it is raised to 1.
	if (std::exchange(skills.drawDay, today) != today) skills.freeDraws = 0;
	++skills.freeDraws;
	return Done;
}

// The shares are parts of a thousand, one for each level from 1 up. With shares of 700, 250 and
// 50, a draw of 760 passes the first, leaves 60, and falls within the second: level 2.
int drawLevel(const std::vector<int>& shares, engine::Random& chance) {
	int drawn = chance.between(1, 1000), level = 1;
	for (int share : shares) {
		if (drawn <= share) return level;
		drawn -= share;
		++level;
	}
	// Reached when the shares add up to less than the number drawn; the rest counts as level 1.
	return 1;
}

/// Where the three reels stop. The first always shows what was won; with an inscription of level 3 the second does too,
/// and above that all do. The others show something else.
std::array<int, 3> reelStops(int won, int level, engine::Random& chance) {
	constexpr int entries = skill::elements * skill::kinds;
	std::array<int, 3> stops{won, won, won};
	// Below level 3 the second and third reels are drawn, at level 3 just the third, and from
	// level 4 on none. Comparing with the reel before as well makes all three differ below level
	// 3, so the loop needs at least three entries to end.
	for (size_t reel = level < 3 ? 1 : 2; reel < stops.size() && level < 4; ++reel) do
			stops[reel] = chance.between(1, entries);
		while (stops[reel] == won || stops[reel] == stops[reel - 1]);
	return stops;
}

void draw(Game& game, Player& player, int kind, MessageWriter& out) {
	// Payment comes before the drawing, so a refusal sends its code alone and uses up no random
	// numbers.
	const SkillResult result = payDraw(player, kind, game.today());
	out.write<"c">(result);
	if (result != SkillResult::Done) return;
	const auto& way = SkillDraw[kind];
	int level = drawLevel(way.levels, game.chance);
	// One number picks element and kind together. With six kinds, 8 gives element 2 and kind 2, as
	// 7 / 6 + 1 and 7 % 6 + 1.
	int row = game.chance.between(1, skill::elements * skill::kinds);
	int won = skill::inscriptionOf(skill::skillId((row - 1) / skill::kinds + 1, (row - 1) % skill::kinds + 1, level));
	// The chance is in parts of a thousand. An extra of 0 stands for none: it is not put in the
	// bag, but still sent.
	int extra = game.chance.between(1, 1000) <= way.extra_chance ? way.extra : 0;
	put(player, won);
	if (extra != 0) put(player, extra);
	auto [first, second, third] = reelStops(row, level, game.chance);
	// Asked again after payDraw, so the draw just made is already counted.
	out.write<"c">(freeDrawsLeft(player, game.today()));
	out.write<"hccci">(1, first, second, third, won).write<"i">(extra);
}

/// The inscriptions that a client names by the ids of their stacks: an id may come several times, and stand for more
/// than its own stack holds.
struct Chosen {
	Chosen(Player& player, MessageReader& in) {
		for (int number : in.list<"i">()) {
			const Item* item = findItem(player, itemNumbered(player, number));
			// An item that is not found, lies outside the bag or belongs to no skill gives no row.
			// That clears known for good, and the item is left out of rows and counts.
			const SkillRow* row = item && item->place == Place::Bag ? Skill.find(skill::skillOf(item->type)) : nullptr;
			known = known && row;
			if (!row) continue;
			rows.push_back(row);
			// Counting goes by type, not by stack: an id named three times asks whether the bag
			// holds three of that type.
			++counts[item->type];
			there = there && has(player, item->type, counts[item->type]);
		}
	}
	// To be called only once known and there have been checked, since it does not look at what
	// take returns.
	void takeFrom(Player& player) const {
		for (auto [type, count] : counts) take(player, type, count);
	}

	std::vector<const SkillRow*> rows;
	std::map<int, int> counts;
	/// Whether all are inscriptions, and the bag holds so many of them.
	bool known = true, there = true;
};

SkillResult merge(Player& player, const Chosen& chosen) {
	using enum SkillResult;
	if (!player.mayOpen("skill.study")) return NotOpen;
	if (!chosen.known) return NoInscription;
	// The size is checked before front() is used below, which must not be called on an empty list.
	if (chosen.rows.size() != studyPlaces || !chosen.there) return TooFew;
	int level = chosen.rows.front()->grade();
	if (std::ranges::any_of(chosen.rows, [=](const auto* row) { return row->grade() != level; })) return UnequalLevels;
	if (level == skill::SkillMaxLevel) return Highest;
	// The price is looked up by the level to be made: merging level 2 uses the row of level 3.
	if (!pay(player, {.coins = SkillCompCost[level + 1].cost_coin})) return NoCoins;
	// This only takes the inscriptions. The handler of 14004 picks the new one and puts it in the
	// bag.
	chosen.takeFrom(player);
	return Done;
}

SkillResult dispose(Player& player, const Chosen& chosen) {
	using enum SkillResult;
	if (!player.mayOpen("skill.study")) return NotOpen;
	if (!chosen.known) return NotDisposable;
	// Unlike merge, this accepts from one inscription up to the number of study places, and their
	// levels may differ.
	if (chosen.rows.empty() || chosen.rows.size() > studyPlaces || !chosen.there) return TooFew;
	chosen.takeFrom(player);
	// rows has an entry for each id named, so repeated ones bring their chips each time.
	for (const auto* row : chosen.rows) player.state<SkillState>().chips += row->chips();
	return Done;
}

SkillResult exchange(Player& player, int id) {
	using enum SkillResult;
	if (!player.mayOpen("skill.study")) return NotOpen;
	const SkillRow* row = Skill.find(id);
	// Those of the first level are only won.
	if (!row || row->grade() == 1) return Failed;
	auto& chips = player.state<SkillState>().chips;
	if (chips < row->consume) return NoChips;
	chips -= row->consume;
	put(player, skill::inscriptionOf(id));
	return Done;
}

} // namespace

void skillModule(Game& game) {
	using enum SkillResult;
	game.answer(14000, [](Player& player, MessageReader&, MessageWriter& out) {
		const auto& skills = player.state<SkillState>();
		out.write<"h">(skill::elements);
		for (int element = 1; element <= skill::elements; ++element) {
			out.write<"ch">(element, skill::kinds);
			for (int kind = 1; kind <= skill::kinds; ++kind) {
				const auto& row = Skill[skills.skill(element, kind)];
				// The last value tells whether the level suffices for raising the skill, by the
				// same comparison as in raiseSkill.
				out.write<"icc">(row.id, row.grade(), row.lv <= player.level);
			}
		}
	});
	game.order<"i">(14001, raiseSkill);
	game.answer(14002, [&game](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"ciii">(freeDrawsLeft(player, game.today()), player.state<SkillState>().chips, SkillDraw[1].price,
		                  SkillDraw[2].price);
	});
	game.answer(14003, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		draw(game, player, in.read<"c">(), out);
	});
	game.answer(14004, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		Chosen chosen(player, in);
		const SkillResult result = merge(player, chosen);
		out.write<"c">(result);
		if (result != Done) return;
		// One of the five grows: what was put in more often comes more likely.
		const auto* grown = chosen.rows[static_cast<size_t>(game.chance.between(0, skill::StudyPlaces - 1))];
		// The rows point into the Skill table and not into the bag, so they can still be used
		// after merge has taken the items.
		int made = skill::inscriptionOf(skill::getNextSkill(grown->id));
		put(player, made);
		out.write<"ii">(made, player.state<SkillState>().chips);
	});
	game.answer(14005, [](Player& player, MessageReader& in, MessageWriter& out) {
		const SkillResult result = dispose(player, Chosen(player, in));
		out.write<"c">(result);
		if (result == Done) out.write<"i">(player.state<SkillState>().chips);
	});
	game.answer(14006, [](Player& player, MessageReader& in, MessageWriter& out) {
		const SkillResult result = exchange(player, in.read<"i">());
		out.write<"c">(result);
		if (result == Done) out.write<"i">(player.state<SkillState>().chips);
	});
}

} // namespace localserver
