#pragma once

#include "config/work.h"
#include "localserver/items/bag/Bag.h"

namespace localserver {

/// What was done to a piece of equipment, which tells whether it is dear to its owner.
inline Config::GearWork workOn(const Item& item) {
	const Gear& gear = item.gear;
	return {gear.strength, gear.refine, !gear.wash.empty(), gear.holdsRune(), !gear.god.empty()};
}

} // namespace localserver
