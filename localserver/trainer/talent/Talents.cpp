/*
 * Lets trainers learn talents, shows the tree to its owner and to others, and takes everything
 * back for diamonds. Only the level of each learned place is stored; points earned follow from the
 * player's level, and points spent from the sum of the stored levels. learn holds the rules for
 * both the client's order and the choices of invented players.
 */
#include "localserver/trainer/talent/Talents.h"

#include "config/Feature.h"
#include "config/Talent.h"
#include "localserver/Game.h"

namespace localserver {

namespace {

using Config::TalentTree;
using Config::TalentTreeRow;

enum class TalentResult { Failed = 0, Done = 1, NoPoints = 2, Highest = 3, NoDiamonds = 4 };

constexpr int levelsForPoint = 2, diamondsForPoint = 5;

int pointsOf(const Player& player) {
	const int firstLevel = Config::levelOf("talent");
	// The first point comes with the level that opens talents, then one for every two levels. If
	// that were level 20, levels 20 and 21 would give one point and level 22 two.
	return player.level < firstLevel ? 0 : 1 + (player.level - firstLevel) / levelsForPoint;
}

int spentBy(const TalentState& state) {
	int spent = 0;
	// Each level of a place costs one point, so the sum of the levels is what was spent.
	for (auto [place, level] : state.levels) spent += level;
	return spent;
}

int levelOf(const TalentState& state, const TalentTreeRow& place) {
	// The key is the talent id at level 1, whatever level the place has now. A place without an
	// entry is at level 0.
	auto found = state.levels.find(place.talent(1));
	return found == state.levels.end() ? 0 : found->second;
}

const TalentTreeRow* placeAt(int page, int pos) {
	for (const auto& place : TalentTree)
		if (place.page == page && place.pos == pos) return &place;
	return nullptr;
}

bool isOpen(const TalentState& state, const TalentTreeRow& place) {
	// A front that names no place on the page means that nothing comes before this one. Otherwise
	// one level in the front place is enough.
	const auto* front = placeAt(place.page, place.front);
	return !front || levelOf(state, *front) > 0;
}

/// Raises the place whose present or first talent this is.
TalentResult learn(const Player& player, TalentState& state, int talent) {
	using enum TalentResult;
	for (const auto& place : TalentTree) {
		const int level = levelOf(state, place);
		// A place at level 3 answers only to its talent of level 3, and an unlearned one to its
		// first. An id that is out of date matches nothing and ends in Failed.
		if (place.talent(std::max(1, level)) != talent) continue;
		if (!isOpen(state, place)) return Failed;
		if (level >= TalentTreeRow::levels) return Highest;
		if (spentBy(state) >= pointsOf(player)) return NoPoints;
		// For a place not learned before, this creates the entry with level 1.
		state.levels[place.talent(1)] = level + 1;
		return Done;
	}
	return Failed;
}

/// Writes the pages with their places, each by a function.
void writePages(MessageWriter& out, const std::function<void(const TalentTreeRow&)>& write) {
	// The map puts the pages in ascending order, while the places of a page keep the order of the
	// table.
	std::map<int, std::vector<const TalentTreeRow*>> pages;
	for (const auto& place : TalentTree) pages[place.page].push_back(&place);
	out.list(pages, [&](const auto& page) {
		out.write<"c">(page.first);
		out.list(page.second, [&](const TalentTreeRow* place) { write(*place); });
	});
}

void writeTree(MessageWriter& out, const Player& player) {
	const auto& state = player.state<TalentState>();
	writePages(out, [&](const TalentTreeRow& place) {
		// A place at its highest level names its present talent as the next one too. At level 0
		// both are the first talent, and the next level is 1.
		const int level = levelOf(state, place), next = std::min(level + 1, TalentTreeRow::levels);
		out.write<"ciccic">(place.pos, place.talent(std::max(1, level)), level, level > 0, place.talent(next), next);
		const auto* front = placeAt(place.page, place.front);
		const int frontLevel = front ? levelOf(state, *front) : 0;
		// Without a front place the talent and the level are sent as 0, so the fields stay the
		// same for each place.
		out.write<"iccc">(front ? front->talent(std::max(1, frontLevel)) : 0, frontLevel > 0, place.front, frontLevel);
	});
	const int spent = spentBy(state);
	// Points spent, points left and the price of taking them back, by the same formula as 51002
	// charges.
	out.write<"iii">(spent, pointsOf(player) - spent, spent * diamondsForPoint);
}

void writeOthersTree(MessageWriter& out, const Player* other) {
	// The comma with void() lets a single return statement write the zeros and leave a function
	// that returns nothing.
	if (!other) return out.write<"hii">(0, 0, 0), void();
	const auto& state = other->state<TalentState>();
	writePages(out, [&](const TalentTreeRow& place) {
		const int level = levelOf(state, place);
		out.write<"cicc">(place.pos, place.talent(std::max(1, level)), level, level > 0);
	});
	const int spent = spentBy(state);
	out.write<"ii">(spent, pointsOf(*other) - spent);
}

} // namespace

void TalentState::begin(Player& player) {
	if (!player.invented) return;
	auto chance = player.chance();
	// A random pick may be closed or already at its highest level, so the tries are limited: 5
	// points allow at most 100 picks. Points left after that stay unspent.
	for (int left = pointsOf(player), tries = 20 * left; left > 0 && tries > 0; --tries) {
		const auto& rows = TalentTree.loaded().all();
		const auto& place = chance.pick(rows);
		if (learn(player, *this, place.talent(std::max(1, levelOf(*this, place)))) == TalentResult::Done) --left;
	}
}

std::vector<int> trainerTalents(const Player& player) {
	std::vector<int> talents;
	// Relies on the ids of a place's levels being consecutive: first id 101 at level 3 gives 103.
	for (auto [first, level] : player.state<TalentState>().levels) talents.push_back(first + level - 1);
	return talents;
}

void talentModule(Game& game) {
	using enum TalentResult;
	game.answer(51000, [](Player& player, MessageReader&, MessageWriter& out) { writeTree(out, player); });
	game.order<"i">(51001,
	                [](Player& player, int talent) { return learn(player, player.state<TalentState>(), talent); });
	game.answer(51002, [](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = player.state<TalentState>();
		const int spent = spentBy(state);
		// With nothing spent there is nothing to take back, so it fails before any payment. 12
		// points cost 60 diamonds, and the levels are cleared only once those are paid.
		TalentResult result = spent == 0                                         ? Failed
		                      : pay(player, {.golds = spent * diamondsForPoint}) ? Done
		                                                                         : NoDiamonds;
		if (result == Done) state.levels.clear();
		out.write<"c">(result);
	});
	// The second is for players of other servers; here all are from one.
	for (int messageId : {51010, 38011})
		game.answer(messageId, [&game](Player&, MessageReader& in, MessageWriter& out) {
			auto [id, server, platform] = in.read<"ihh">();
			writeOthersTree(out, game.people.find(id));
		});
}

} // namespace localserver
