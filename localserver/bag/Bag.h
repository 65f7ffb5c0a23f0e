#pragma once

#include "engine/net/MessageWriter.h"
#include "localserver/Player.h"

namespace localserver {

/// Puts items of one type into the bag, on the stacks that lie there and on new ones.
void give(Player& player, int type, int num);
/// What a new role owns.
void fillFirstBag(Player& player);
/// Writes an item as every message that carries items does.
void writeItem(engine::MessageWriter& out, const Item& item);

} // namespace localserver
