#pragma once

#include "config/Goods.h"
#include "localserver/items/bag/Bag.h"

namespace localserver {

/// What strengthening and refining take.
inline constexpr int strengthStone = 61001, refineStone = 61004;
/// The stones that the next refinement takes, and those that all former ones have taken.
inline int refinePrice(const Gear& gear) { return 2 * (gear.refine + 1); }
inline int refineStones(const Gear& gear) { return gear.refine * (gear.refine + 1); }

/// What a piece of equipment gives to who wears it, with all that was done to it.
Config::GoodsAttributes worthOf(const Item& item);

/// The score by which players compare pieces: what it gives, and what its god properties add to all that its wearer
/// has. A piece in the bag counts as if the weakest pet that fights wore it, so that it never promises too much.
int scoreOf(const Item& item, const Player* owner);

} // namespace localserver
