#pragma once

namespace mirevale::version {

/// The version of the game that this program was built as.
inline constexpr const char* game_version = "1.1.0";
/// The version of the data that this program carries; update packages raise it.
inline constexpr int res_version = 10069;

} // namespace mirevale::version
