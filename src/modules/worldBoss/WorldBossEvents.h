#pragma once

#include "core/EventSystem.h"

namespace mirevale::worldBoss {

/// There is a new record of the boss.
inline constexpr EventId<> WORLD_BOSS_INFO;
/// There is a new ranking.
inline constexpr EventId<> WORLD_BOSS_ATT_LIST;
/// An attack was accepted: 1 for a plain one, 2 for a strong one.
inline constexpr EventId<int> WORLD_BOSS_FIGHT_EFF;
/// An attack was refused.
inline constexpr EventId<> WORLD_BOSS_FIGHT_BACK;

} // namespace mirevale::worldBoss
