#pragma once

#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"

#include <set>
#include <span>

namespace localserver {

/// How it stands with a prize, as most messages tell it.
enum class Sign { NotYet, Taken, Ready };
inline Sign signOf(bool had, bool earned) { return had ? Sign::Taken : earned ? Sign::Ready : Sign::NotYet; }
/// The coding of newer messages: 0 not yet, 1 ready, 2 taken.
inline int newSign(Sign sign) { return sign == Sign::Ready ? 1 : sign == Sign::Taken ? 2 : 0; }

/// One of several prizes that wait at thresholds, as it stands for a player.
struct Step {
	/// Counted from 1.
	int number = 0;
	/// What has to be reached.
	int64_t amount = 0;
	/// A row of Config::Gift.
	int gift = 0;
	Sign sign = Sign::NotYet;
};

/// Prizes at thresholds, each of which a player takes once. Its module keeps the thresholds of those that it has had:
///
/// constexpr int wins[] = {1, 3, 6};
/// constexpr PrizeSteps prizes{.amounts = wins, .firstGift = 340'031, .notYet = NotReached, .taken = TakenAlready};
///
/// out.list(prizes.show(state.wins, state.had), [&](const Step& prize) { ... });
/// return prizes.take(game, player, amount, state.wins, state.had);
template <class Result>
struct PrizeSteps {
	std::span<const int> amounts;
	/// The gift of the first; the others follow it.
	int firstGift;
	/// What a claim is answered that comes too early, or again.
	Result notYet, taken;

	/// How they stand for somebody who has reached so much.
	std::vector<Step> show(int64_t reached, const std::set<int>& had) const {
		std::vector<Step> steps;
		for (int number = 0; int amount : amounts)
			steps.push_back({++number, amount, giftAt(amount), signOf(had.contains(amount), reached >= amount)});
		return steps;
	}
	/// Whether one waits to be taken.
	bool wait(int64_t reached, const std::set<int>& had) const {
		return std::ranges::any_of(amounts, [&](int each) { return reached >= each && !had.contains(each); });
	}
	/// Gives a player the prize at a threshold, if it may have it. The codes 0 and 1 mean the same in all lists: there
	/// is no such prize, and it's done.
	Result take(Game& game, Player& player, int amount, int64_t reached, std::set<int>& had) const {
		const Result result = claim(amount, reached, had);
		if (result == Result(1)) give(player, unpack(player, giftAt(amount), game.chance));
		return result;
	}
	/// The same for who gives the prize itself.
	Result claim(int amount, int64_t reached, std::set<int>& had) const {
		if (std::ranges::find(amounts, amount) == amounts.end()) return Result(0);
		return reached < amount ? notYet : had.insert(amount).second ? Result(1) : taken;
	}
	int giftAt(int amount) const {
		return firstGift + static_cast<int>(std::ranges::find(amounts, amount) - amounts.begin());
	}
};

} // namespace localserver
