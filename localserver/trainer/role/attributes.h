#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

namespace localserver {

/// What a role is worth in a fight, from its job, its level and what it wears. The order is that of the messages.
struct Attributes {
	int life = 0, magic = 0, attack = 0;
	int strength = 0, agility = 0, spirit = 0, constitution = 0;
	int defence = 0, physicalResistance = 0, magicResistance = 0;
	int dodge = 0, critical = 0, hit = 0, toughness = 0, speed = 0;
	/// That of its team: the trainer itself never fights.
	int power = 0;
};
Attributes attributesOf(const Player& player);
/// What its costumes and its ring add, to the role and to its pets.
Config::GoodsAttributes wornBonus(const Player& player);

} // namespace localserver
