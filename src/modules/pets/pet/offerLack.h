#pragma once

#include "modules/pets/pet/PetEvolve.h"

namespace mirevale::pet {

/// Where something can be had: a feature and a place in it. Without one only battles and prizes bring it.
struct Way {
	const char* feature = nullptr;
	int place = 0;
};
/// The way to a pet, to a guardian or to what they need, as it is now. Whoever leads a player to something asks here.
Way wayTo(int type);

/// The first of the needs that isn't met, or 0.
int missingOf(const std::vector<Need>& needs);
/// Offers to go where an item can be had that is missing, or tells what brings it.
void offerGoods(int type);
/// Offers to go where that can be had which a refused order lacks, told by its result code: diamonds, coins or an item.
/// Other codes offer nothing.
void offerLack(int code, int missing);

} // namespace mirevale::pet
