#pragma once

#include "core/EventSystem.h"
#include "modules/stage/StageVo.h"

namespace mirevale::stage::StageEventType {

/// All platforms arrived anew.
inline constexpr EventId<const std::vector<StageVo>&> STAGE_LIST;
/// What the next step of a platform would take and bring.
inline constexpr EventId<const StageStep&> STAGE_STEP;
/// A platform has made a step on a track.
inline constexpr EventId<int, Track> STAGE_GROWN;
/// A platform that was asked about isn't activated.
inline constexpr EventId<int> STAGE_MISSING;

} // namespace mirevale::stage::StageEventType
