#pragma once

#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"

/// Rune stones, which pets carry: each level of a family is an item type of its own.
namespace localserver {

inline constexpr int highestRune = 20;

bool isRune(int type);
/// What a stone gives, as the number of its attribute and the amount.
std::pair<int, int> runeValue(int type);
/// The experience that a stone needs for the next level; 0 at the highest.
int runeNeed(int type);

/// A stone as it becomes by experience: its type and what is left beyond its level.
struct GrownRune {
	int type = 0, exp = 0;
};
GrownRune growRune(int type, int64_t exp);

} // namespace localserver
