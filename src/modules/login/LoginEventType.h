#pragma once

#include "core/EventSystem.h"

#include <string>

/// The events of the login's own bus.
namespace mirevale::login::LoginEventType {

/// Log in to the game server with this account.
inline constexpr EventId<const std::string&> REQUEST_10000{100};
/// Create a role: its job, the job again as its sex, and its name.
inline constexpr EventId<int, int, const std::string&> REQUEST_10003{101};
inline constexpr EventId<> ONEKEY_REGISTER{102};
inline constexpr EventId<> REGISTER_SUCCESS{103};
inline constexpr EventId<> GET_TICKET{104};
inline constexpr EventId<> CHANGE_PSD{105};
inline constexpr EventId<> BIND_SUCCESS{106};
/// Enter the game with this role.
inline constexpr EventId<int> REQUEST_10004{201};
/// The starter pet was chosen.
inline constexpr EventId<> RESPONSE_10010{202};

} // namespace mirevale::login::LoginEventType
