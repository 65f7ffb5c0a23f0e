#pragma once

#include "core/EventSystem.h"

namespace mirevale::couple::CoupleEventType {

/// What flowers there are has come.
inline constexpr EventId<> GET_FLOWERS_LIST;
/// The player's proposal has gone out: the seconds until it is too late for an answer.
inline constexpr EventId<int> INTO_PROPOSE_LINE;
/// The answer: whether it is a yes, whose it is, and the number of the couple.
inline constexpr EventId<bool, std::string, int> GET_PROPOSE_RESPONSE;
/// The player has said yes: the number of the couple.
inline constexpr EventId<int> PROPOSE_AGREE;

} // namespace mirevale::couple::CoupleEventType

namespace mirevale::GlobalEventType {

/// Whom the player loves has changed.
inline constexpr EventId<> COUPLE_LIST_REFRESH;

} // namespace mirevale::GlobalEventType
