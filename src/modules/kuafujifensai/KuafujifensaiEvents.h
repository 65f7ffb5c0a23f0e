#pragma once

#include "core/EventSystem.h"

/// What the points contest tells.
namespace mirevale::kuafujifensai {

/// The player's standing and the opponents have come.
inline constexpr EventId<> CONTEST_INFO;
/// What victories bring has come.
inline constexpr EventId<> CONTEST_PRIZES;
/// The shop has come.
inline constexpr EventId<> CONTEST_SHOP;

} // namespace mirevale::kuafujifensai
