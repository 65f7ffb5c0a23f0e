#pragma once

#include "core/EventSystem.h"
#include "modules/activenessAward/ActivenessVo.h"

namespace mirevale::GlobalEventType {

/// The server told how the day's tasks stand.
inline constexpr EventId<const activenessAward::ActivenessVo&> DAILY_TASK_DATA;

} // namespace mirevale::GlobalEventType
