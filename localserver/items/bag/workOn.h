#pragma once

#include "config/work.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

/// What was done to a piece of equipment or to a pet, which tells whether it is dear to its owner.
inline Config::GearWork workOn(const Item& item) {
	const Gear& gear = item.gear;
	return {gear.strength, gear.refine, !gear.wash.empty(), gear.holdsRune(), !gear.god.empty()};
}
inline Config::PetWork workOn(const Pet& pet) {
	return {pet.level, pet.shape(), pet.evolution, pet.awakening, !pet.runes.empty()};
}

} // namespace localserver
