#pragma once

#include "core/EventSystem.h"

#include <vector>

namespace mirevale {
struct BaseGoods;
} // namespace mirevale

namespace mirevale::GlobalEventType {

/// The items of one location (ItemLocation) are others. Screens use shows(the<BagController>().items, ...) instead.
inline constexpr EventId<int> GOODS_UPDATE;
/// These things have come into the bag and are about to be told: who has asked for them can show them.
inline constexpr EventId<const std::vector<BaseGoods>&> GOODS_GIVEN;
/// A gift, an egg or the like has brought pets, of whom the list of pets doesn't know yet.
inline constexpr EventId<> PETS_GIVEN;

} // namespace mirevale::GlobalEventType
