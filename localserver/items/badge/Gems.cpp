/*
 * Raises the gems in a player's badges with stones and turns their levels into attributes. 17000
 * lists all badges with their present and next stage, 17001 starts a gem in an empty slot and
 * 17002 feeds one that has a level. What a badge is worth is the bonus of its stage, which follows
 * from the summed gem levels, plus a table value for each slot; badgeBonus adds this up over the
 * badges. A gem without an entry reads as level 0.
 */
#include "localserver/items/badge/Gems.h"

#include "config/Gemstone.h"
#include "localserver/Game.h"
#include "localserver/attributes.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/Bag.h"
#include "modules/items/badge/badges.h"

namespace localserver {

namespace {

using namespace mirevale::badge;

constexpr int gemStone = 63001;

enum class GemResult { Failed = 0, Success = 1, Taken = 2, Missing = 4, NoStones = 6, Highest = 7 };

/// Amounts by the numbers of properties.
using Properties = std::map<int, int>;

/// Each new colour of a badge is a stage, and doubles what the stage adds.
int stageOf(int total) { return total == 0 ? 0 : tierOf(total) - 1; }
// Stage 1 gives 600, 100 and 60; stage 3 has the factor 4 and gives 2400, 400 and 240. Outside 1
// to 5 the result is empty, which tells the list of badges that no further stage follows.
Properties stageBonus(int stage) {
	constexpr int life = 600, attack = 100, defence = 60, highest = 5;
	if (stage < 1 || stage > highest) return {};
	int factor = 1 << (stage - 1);
	return {{Life, life * factor}, {Attack, attack * factor}, {Defence, defence * factor}};
}

/// All that a badge gives.
Properties worthOf(const GemState& state, int badge) {
	Properties worth = stageBonus(stageOf(state.total(badge)));
	for (int slot = 1; slot <= gemSlots; ++slot)
		worth[badgeKind(badge).property] += Config::GemstoneData[badge][state.at(badge, slot).level];
	return worth;
}

/// Feeds stones to a gem until it has its next level or none are left.
GemResult raise(const Game& game, Player& player, int badge, int slot, bool first) {
	using enum GemResult;
	// This has to come before at(), which creates missing entries: badge 1 with slot 13 would have
	// the key 23, the same as badge 2 with slot 3.
	if (badge < 1 || badge > badgeCount || slot < 1 || slot > gemSlots) return Failed;
	if (player.level < badgeKind(badge).openLevel) return Failed;
	auto& gem = player.state<GemState>().at(badge, slot);
	if (gem.level >= highestGem) return Highest;
	if (first != (gem.level == 0)) return first ? Taken : Missing;
	// This table goes by the level to reach and then the badge, the other one by badge and then
	// level. If a level costs 20 and the gem has 5, then 15 are needed; with 9 stones it ends at
	// 14 and keeps its level.
	int need = Config::GemstoneUp[gem.level + 1][badge] - gem.exp;
	int stones = static_cast<int>(std::min<int64_t>(need, countOf(player, gemStone)));
	// take() succeeds for 0 items, so an empty bag has to be caught before it.
	if (stones <= 0 || !take(player, gemStone, stones)) return NoStones;
	did(game, player, Deed::RaiseBadge);
	gem.exp += stones;
	if (stones == need) gem = {gem.level + 1, 0};
	return Success;
}

void answerRaise(const Game& game, Player& player, MessageReader& in, MessageWriter& out, bool first) {
	auto [badge, slot] = in.read<"cc">();
	const auto& state = player.state<GemState>();
	bool known = badge >= 1 && badge <= badgeCount;
	// Has to be worked out before the raise, since state refers to the very gems that raise()
	// changes. The gains are the difference, and stay empty while no level is reached.
	Properties before = known ? worthOf(state, badge) : Properties();
	const GemResult result = raise(game, player, badge, slot, first);

	std::vector<std::tuple<int, int, int>> gems;
	std::vector<std::pair<int, int>> gains;
	if (known) {
		for (int i = 1; i <= gemSlots; ++i) gems.emplace_back(i, state.at(badge, i).level, state.at(badge, i).exp);
		for (auto [property, amount] : worthOf(state, badge))
			if (amount > before[property]) gains.emplace_back(property, amount - before[property]);
	}
	out.write<"cc">(result, badge).list<"cci">(gems).list<"ci">(gains);
}

} // namespace

int GemState::total(int badge) const {
	int sum = 0;
	for (int slot = 1; slot <= gemSlots; ++slot) sum += at(badge, slot).level;
	return sum;
}

void GemState::begin(Player& player) {
	if (!player.invented) return;
	constexpr int levelsForOne = 60, levelsForBadge = 25;
	// At level 130 the first five badges qualify, if open, as 25 * 5 is 125; their gems get level
	// 130 / 60 = 2, within the highest.
	for (int badge = 1; badge <= badgeCount; ++badge)
		for (int slot = 1; slot <= gemSlots; ++slot)
			if (player.level >= std::max(badgeKind(badge).openLevel, levelsForBadge * badge))
				at(badge, slot).level = std::min(player.level / levelsForOne, highestGem);
}

Config::GoodsAttributes badgeBonus(const Player& player) {
	const auto& state = player.state<GemState>();
	Config::GoodsAttributes sum;
	for (int badge = 1; badge <= badgeCount; ++badge)
		for (auto [property, amount] : worthOf(state, badge)) valueOf(sum, property) += amount;
	return sum;
}

void badgeModule(Game& game) {
	game.answer(17000, [](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = player.state<GemState>();
		std::vector<std::tuple<int, int, int, int>> gems;
		std::vector<int> badges(badgeCount);
		std::iota(badges.begin(), badges.end(), 1);
		for (int badge : badges)
			for (int slot = 1; slot <= gemSlots; ++slot)
				gems.emplace_back(badge, slot, state.at(badge, slot).level, state.at(badge, slot).exp);
		out.list<"ccci">(gems).list(badges, [&](int badge) {
			int stage = stageOf(state.total(badge));
			auto next = stageBonus(stage + 1);
			out.write<"c">(badge).list<"ci">(stageBonus(stage)).write<"h">(stage);
			// At the highest stage the bonus for the next is empty, and the present stage number
			// is sent again.
			out.list<"ci">(next).write<"h">(next.empty() ? stage : stage + 1);
		});
	});
	for (bool first : {true, false})
		game.answer(first ? 17001 : 17002, [&game, first](Player& player, MessageReader& in, MessageWriter& out) {
			answerRaise(game, player, in, out, first);
		});
}

} // namespace localserver
