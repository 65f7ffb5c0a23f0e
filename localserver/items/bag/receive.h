#pragma once

#include "localserver/items/bag/Bag.h"

namespace localserver {

/// Gives a player things of any kind as `give` does, without having the client show them: for answers that tell
/// themselves what was won.
void receive(Player& player, const std::vector<Goods>& goods);

} // namespace localserver
