/*
 * Adds up what a role is worth. attributesOf starts from the values of Fighter::role and of the
 * level, adds one row of bonuses after another, and takes the power from the team. Nothing is
 * cached here, so a call reflects the player's state at that moment.
 */
#include "localserver/trainer/role/attributes.h"

#include "localserver/attributes.h"
#include "localserver/battle/fight/Fighter.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/items/badge/Gems.h"
#include "localserver/items/equip/worth.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/rebirth/Rebirth.h"

namespace localserver {

Config::GoodsAttributes wornBonus(const Player& player) {
	Config::GoodsAttributes all;
	// Worn items stay in the bag's list and are told apart by their place alone.
	for (const auto& item : player.state<BagState>().items)
		if (item.place == Place::Role) add(all, worthOf(item));
	return all;
}

Attributes attributesOf(const Player& player) {
	const auto own = Fighter::role(player).attributes;
	// At level 50 skill is 110, magic starts at 600 and speed at 150.
	int level = player.level, skill = 10 + level * 2;
	Attributes all{.life = own.hp_lim,
	               .magic = 100 + level * 10,
	               .attack = own.att,
	               .strength = skill,
	               .agility = skill,
	               .spirit = skill,
	               .constitution = skill,
	               .defence = own.def,
	               .dodge = skill,
	               .critical = skill,
	               .hit = skill,
	               .toughness = skill,
	               .speed = 100 + level};
	// This runs before the bonuses, so a row's def raises defence alone, and the resistances then
	// grow by def_p and def_m. The half is rounded down: 101 gives 50.
	all.physicalResistance = all.magicResistance = all.defence / 2;
	// Inside this function the name hides the add that wornBonus uses; this one maps the columns
	// of a row to the fields of Attributes.
	auto add = [&](const Config::GoodsAttributes& row) {
		all.life += row.hp_lim;
		all.magic += row.mp_lim;
		all.attack += row.att;
		all.strength += row.forza;
		all.agility += row.agile;
		all.spirit += row.wit;
		all.constitution += row.thew;
		all.defence += row.def;
		all.physicalResistance += row.def_p;
		all.magicResistance += row.def_m;
		all.dodge += row.dodge;
		all.critical += row.crit;
		all.hit += row.hit;
		all.toughness += row.ten;
		all.speed += row.speed;
	};
	add(rebirthBonus(player));
	add(badgeBonus(player));
	add(wornBonus(player));
	add(fashionBonus(player));
	add(guildBonus(player));
	all.power = teamPowerOf(player);
	return all;
}

} // namespace localserver
