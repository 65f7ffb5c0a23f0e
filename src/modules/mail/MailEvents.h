#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// The server told which letters there are.
inline constexpr EventId<> MAIL_LIST;

} // namespace mirevale::GlobalEventType
