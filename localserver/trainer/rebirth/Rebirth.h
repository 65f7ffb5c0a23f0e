#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

namespace localserver {

/// What a player's rebirths have added, to the role and to its pets.
Config::GoodsAttributes rebirthBonus(const Player& player);

} // namespace localserver
