#pragma once

#include "core/EventSystem.h"

namespace mirevale::shop {

/// What one of the shop's tabs shows has come: a ShopTypeList. The mystery shop and the purchase of coins come
/// together.
inline constexpr EventId<int> SHOP_UPDATE;
/// Coins have been bought, so many times.
inline constexpr EventId<int> COINS_BOUGHT;

} // namespace mirevale::shop
