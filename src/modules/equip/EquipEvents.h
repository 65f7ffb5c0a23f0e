#pragma once

#include "core/EventSystem.h"
#include "modules/bag/GoodsVo.h"

#include <map>
#include <utility>
#include <vector>

namespace mirevale::equip {

/// What the next strengthening of a piece takes, and the percentage that it adds to the main property.
struct StrengthNeed {
	int stoneNum = 0, coins = 0, add = 0;
};

/// A line that a wash has rolled. Its colour counts in the palette; locked ones came back unchanged.
struct WashLine : bag::GoodsVo::Property {
	bool locked = false;
};
/// The rolled lines by the number of the result, from 1.
using WashResults = std::map<int, std::vector<WashLine>>;

/// What the next refinement changes and takes.
struct RefineNeed {
	int frontLv = 0, frontAddtion = 0, nextLv = 0, nextAddtion = 0;
	/// Item types and counts; money among them.
	std::vector<std::pair<int, int>> consumeItems;
};

inline constexpr EventId<const StrengthNeed&> EQUIP_STRENGTH_NEED;
/// A piece is stronger: its new record, and the stones that are left.
inline constexpr EventId<const bag::GoodsVo&, int> EQUIP_STRENGTH;
inline constexpr EventId<const WashResults&> EQUIP_WASH;
/// A wash was refused: the former results can still be kept.
inline constexpr EventId<> EQUIP_WASH_REFUSED;
/// A wash was kept: the piece's new record.
inline constexpr EventId<const bag::GoodsVo&> EQUIP_WASH_CONFIRM;
/// God equipment has passed on its properties: who gave them, and who has them now.
inline constexpr EventId<const bag::GoodsVo&, const bag::GoodsVo&> EQUIP_GOD_PASS;
/// God equipment has devoured others, and what it would be after that.
inline constexpr EventId<const bag::GoodsVo&> EQUIP_GOD_EAT;
inline constexpr EventId<const bag::GoodsVo&> EQUIP_GOD_EAT_VIEW;

/// The link was lost, and with it perhaps an answer.
inline constexpr EventId<> EQUIP_LINK_LOST;

inline constexpr EventId<const RefineNeed&> EQUIP_SACRED_REFINE;
/// A piece was refined: its new record.
inline constexpr EventId<const bag::GoodsVo&> EQUIP_SACRED_INFO;

} // namespace mirevale::equip
