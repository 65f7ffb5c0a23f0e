#pragma once

#include "core/EventSystem.h"
#include "modules/mazeMap/MazeMapVo.h"

namespace mirevale::mazeMap::MazeMapEventType {

/// The server has laid out a maze.
inline constexpr EventId<const MazeMapVo&> MapUpdate;
/// The steps that are left, or how often they were bought.
inline constexpr EventId<> TimesUpdate;
/// What a chest held.
inline constexpr EventId<const std::vector<Reward>&> BoxType;
/// So many steps were found.
inline constexpr EventId<int> RewardType;
/// The guardian was reached, and what catching it brings.
inline constexpr EventId<const BossCatch&> BossType;

} // namespace mirevale::mazeMap::MazeMapEventType
