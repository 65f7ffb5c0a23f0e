#pragma once

#include "engine/net/MessageWriter.h"
#include "localserver/shop/Shop.h"

namespace localserver {

/// Writes what coins cost and how many times they can still be bought, as the answer about the mystery shop tells it.
void writeCoinPurchase(engine::MessageWriter& out, const ShopState& shop, const Player& player);

} // namespace localserver
