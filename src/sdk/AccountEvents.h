#pragma once

#include "core/EventSystem.h"

/// What the account screen hears of the platform's accounts.
namespace mirevale::sdk::AccountEvents {

inline constexpr EventId<> ONEKEY_REGISTER;
inline constexpr EventId<> REGISTER_SUCCESS;
inline constexpr EventId<> CHANGE_PSD;
inline constexpr EventId<> BIND_SUCCESS;

} // namespace mirevale::sdk::AccountEvents
