#pragma once

#include "engine/net/MessageWriter.h"
#include "localserver/pay/shop/Shop.h"

namespace localserver {

/// The coins of one purchase, about what two hours of idle battles bring: for whatever is to be worth something at any
/// level.
int coinsFor(const Player& player);
/// The diamonds that so many coins are worth at that rate, one at the least.
int priceOfCoins(const Player& player, int64_t coins);
/// Writes what coins cost and how many times they can still be bought, as the answer about the mystery shop tells it.
void writeCoinPurchase(engine::MessageWriter& out, const ShopState& shop, const Player& player);

} // namespace localserver
