#pragma once

#include "localserver/items/bag/Bag.h"

namespace localserver {

/// Whether money fits into a player's purse, also the money among things that are to be given. Whoever takes something
/// for it asks first, and takes nothing when it doesn't.
bool hasRoomFor(const Player& player, const Money& money);
bool hasRoomFor(const Player& player, const std::vector<Goods>& goods);

} // namespace localserver
