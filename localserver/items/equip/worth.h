#pragma once

#include "config/Goods.h"
#include "localserver/items/bag/Bag.h"

namespace localserver {

/// What a piece of equipment gives to who wears it, with all that was done to it.
Config::GoodsAttributes worthOf(const Item& item);

/// The score by which players compare pieces: what it gives, and more for god equipment.
int scoreOf(const Item& item);

} // namespace localserver
