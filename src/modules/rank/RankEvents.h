#pragma once

#include "core/EventSystem.h"

/// What the leaderboards tell.
namespace mirevale::rank::RankEventType {

/// The leaders of all boards have come.
inline constexpr EventId<> RANK_ALL_LIST;
/// A board has come; its number.
inline constexpr EventId<int> RANK_MORE_LIST;

} // namespace mirevale::rank::RankEventType
