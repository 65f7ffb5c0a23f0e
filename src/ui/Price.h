#pragma once

#include "ui/Money.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace mirevale {

/// What the player has of money and things, for whoever shows a price. The features that know it say it.
struct Purse : Transient {
	std::function<std::optional<int64_t>(Money::Kind)> money;
	/// How many items of a type lie in the bag.
	std::function<int64_t(int type)> items;
};

/// What something costs: an amount of money, or so many items of a type.
class Price {
public:
	/// An amount of money. How much the player has of coins, diamonds and honour is known by itself.
	Price(int64_t newAmount = 0, Money::Kind newMoney = Money::Kind::Diamonds,
	      std::optional<int64_t> newOwned = std::nullopt)
	    : number(newAmount)
	    , money(newMoney)
	    , ownedPoints(newOwned) {}
	/// So many items of a type, which lie in the bag.
	static Price ofItems(int type, int64_t count);
	/// Points that only one feature knows: the picture of their sign, what they are called, and how many the player
	/// has.
	static Price ofPoints(int64_t amount, std::string sign, std::string name,
	                      std::optional<int64_t> owned = std::nullopt);

	int64_t amount() const { return number; }
	/// How much the player has of it; nothing when only the server knows.
	std::optional<int64_t> owned() const;
	/// How many times the player can pay it, up to a limit.
	int64_t affordable(int64_t most) const;
	bool isOwned(int64_t times = 1) const { return affordable(times) >= times; }
	/// Whether whoever has agreed to another price pays this one gladly: it is no higher and in the same money.
	bool isWithin(const Price& agreed) const;

	/// Shows what so many cost, in red when the player doesn't have it.
	void show(Money& label, int64_t times = 1) const;
	/// In words, as "20钻石".
	std::string text() const;
	/// What to tell a player who doesn't have it, as "钻石不足".
	std::string lackText() const;

private:
	/// What it is paid in, in words.
	std::string unit() const;

	int64_t number;
	Money::Kind money;
	/// Above 0 for items.
	int item = 0;
	std::string sign, name;
	std::optional<int64_t> ownedPoints;
};

} // namespace mirevale
