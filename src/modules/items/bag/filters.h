#pragma once

#include "player/GoodsVo.h"

/// What the bag can be made to show: equipment by slot (1 to 6), by quality (7 to 11), god equipment (12) or all (13),
/// and pets by their stars (1 to 7) or all (8).
namespace mirevale::bag {

inline constexpr int everyEquip = 13, everyPet = 8;

/// Whether a filter lets an item through; only equipment comes through any.
bool passes(const GoodsVo& item, int filter);

} // namespace mirevale::bag
