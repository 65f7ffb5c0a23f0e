#pragma once

#include "core/EventSystem.h"

#include <vector>

namespace mirevale::bag {
struct BaseGoods;
struct GoodsVo;
struct TimedGift;
} // namespace mirevale::bag

namespace mirevale::GlobalEventType {

/// The items of one location (ItemLocation) arrived, and with them whatever follows from them: what is better than what
/// is worn, the bag's size.
inline constexpr EventId<int> GOODS_UPDATE;
/// The server told of a gift with a time limit what it asked for.
inline constexpr EventId<const bag::GoodsVo&, const bag::TimedGift&> TIME_LIMIT_GIFT;
/// The server answered a wish to put something on the role, whether it was granted or not.
inline constexpr EventId<> EQUIP_UPSELF;
/// These things have come into the bag and are about to be told: who has asked for them can show them.
inline constexpr EventId<const std::vector<bag::BaseGoods>&> GOODS_GIVEN;
/// A gift, an egg or the like has brought pets, of whom the list of pets doesn't know yet.
inline constexpr EventId<> PETS_GIVEN;

} // namespace mirevale::GlobalEventType

namespace mirevale::bag {

/// Many items were sold at once.
inline constexpr EventId<> EQUIP_WHOLE_SALE;
/// The bag has more places.
inline constexpr EventId<> BAG_ADD_USENUM;

} // namespace mirevale::bag
