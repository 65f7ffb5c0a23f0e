#pragma once

#include "sdk/SdkAdapter.h"

namespace mirevale::sdk {

/// Tells the platform who plays, or that the own role has reached a level. Nothing before its record has come.
void reportRole(UserReport::Kind kind);

} // namespace mirevale::sdk
