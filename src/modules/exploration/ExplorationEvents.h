#pragma once

#include "core/EventSystem.h"

namespace mirevale::exploration {

/// What is known of the tries has changed.
inline constexpr EventId<> EXPLORATION_STATE;
/// A try has brought something: it stands in the model.
inline constexpr EventId<> EXPLORATION_FOUND;
/// A try was refused because none was left.
inline constexpr EventId<> EXPLORATION_USED_UP;

} // namespace mirevale::exploration
