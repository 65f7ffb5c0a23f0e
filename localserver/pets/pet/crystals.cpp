/*
 * Works out which crystal suits a level and turns offered crystals into experience. A CrystalMeal
 * reads the stacks of a request, choose() checks them and keeps as many as the missing experience
 * calls for, and only eat() changes the bag. CrystalLevel::missing() gives the kind of number that
 * choose() wants, and exp() is what grow() takes.
 */
#include "localserver/pets/pet/crystals.h"

#include "config/ElvesExp.h"
#include "config/Goods.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/bag/usefulOf.h"
#include "localserver/pets/pet/runes.h"

namespace localserver {

// A limit already belongs to the higher crystal: level 29 gets 1005, level 30 gets 1006, and from
// 270 on it is 1010.
int crystalFor(int level) {
	constexpr int smallest = 1005, levels[] = {30, 70, 120, 180, 270};
	return smallest + static_cast<int>(std::ranges::upper_bound(levels, level) - std::begin(levels));
}

int fittedType(int type, int level) {
	if (type == anyCrystal) return crystalFor(level);
	if (!isRune(type) || Config::Goods[type].lv > 1) return type;
	// A little below what pets of the level carry.
	constexpr int levels[] = {70, 140, 210, 280};
	// Below level 70 this gives type + 1, at 70 it gives type + 3, and from 280 on type + 9.
	return type + 1 + 2 * static_cast<int>(std::ranges::upper_bound(levels, level) - std::begin(levels));
}

int64_t CrystalLevel::need(int level) { return Config::ElvesExp[std::max(1, level)].exp; }

int64_t CrystalLevel::missing(int highest) const {
	int64_t sum = -exp;
	for (int each = level; each < highest; ++each) sum += need(each);
	return std::max<int64_t>(0, sum);
}

// At the highest level the loop stops and what is left over stays in exp.
void CrystalLevel::grow(int64_t more, int highest) {
	exp += more;
	for (; level < highest && exp >= need(level); ++level) exp -= need(level);
}

CrystalMeal::CrystalMeal(Player& newPlayer, engine::MessageReader& in)
    : player(newPlayer) {
	for (auto [key, count] : in.list<"ki">()) offered.push_back({key, count});
}

bool CrystalMeal::choose(int64_t missing) {
	constexpr int petNeed = 8, crystal = 62;
	for (auto [key, count] : offered) {
		const Item* item = findItem(player, key);
		const auto* row = item && item->place == Place::Bag ? Config::Goods.find(item->type) : nullptr;
		// What was already taken from a stack counts against it when the request lists it again.
		if (!row || row->type != petNeed || row->subtype != crystal || count < 1 || count > item->num - eaten[key])
			return false;
		const int64_t worth = std::max(1, row->effect);
		const int taken = usefulOf(count, worth, missing - gained);
		eaten[key] += taken;
		gained += taken * worth;
	}
	// Stacks of which nothing was needed go, so that empty() tells whether there is anything to
	// eat.
	std::erase_if(eaten, [](const auto& stack) { return stack.second == 0; });
	return true;
}

void CrystalMeal::eat() {
	for (auto [key, count] : eaten) takeFrom(player, key, count);
}

} // namespace localserver
