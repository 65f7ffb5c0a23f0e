#pragma once

#include "core/EventSystem.h"

namespace mirevale::fight {

/// What a battle of the idle battle is: the usual one, or one that another feature has announced.
enum class FightKind { Idle = 0, MapBoss = 1, TowerBoss = 98, Arena = 99, Plunder = 100 };

} // namespace mirevale::fight

namespace mirevale::GlobalEventType {

/// How many battles the player wins on the map of the idle battle, in per cent; each of them tells it. Reports of other
/// battles know nothing of it.
inline constexpr EventId<int> COPY_RATE;
/// The idle battle has brought experience and coins.
inline constexpr EventId<int, int> GET_REWARD;
/// A battle of the idle battle has been played to its end: which one, and whether the player won. Features that had
/// announced it refresh what it has changed, also when it was called off, which isn't won either.
inline constexpr EventId<fight::FightKind, bool> FIGHT_ENDED;

/// The drawer of the idle battle closes, and with it whatever lies in it.
inline constexpr EventId<> DRAWER_CLOSED;

/// The player has read what happened while it was away.
inline constexpr EventId<> OFFLINE_REPORT_READ;

} // namespace mirevale::GlobalEventType
