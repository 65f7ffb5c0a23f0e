#pragma once

#include "core/EventSystem.h"
#include "modules/morvCodex/MorvCodexVo.h"

/// What the catalogue's controller tells its screens. What arrived lies in its model.
namespace mirevale::morvCodex::MorvCodexEventType {

/// A catalogue with its prizes.
inline constexpr EventId<Kind> UPDATE_CODEX;
inline constexpr EventId<> UPDATE_TEAM;
inline constexpr EventId<> UPDATE_TEAM_GIFT;
/// A prize or a gift was taken.
inline constexpr EventId<> PRIZE_TAKEN;
/// What the next step of a team takes.
inline constexpr EventId<const UpstarPreview&> UPSTAR_PREVIEW;
/// A team was raised to this.
inline constexpr EventId<int, const TeamGrowth&> UPSTAR_UPDATE;
/// The connection was lost: whoever is shown asks again, as an answer may be missing.
inline constexpr EventId<> ASK_AGAIN;

} // namespace mirevale::morvCodex::MorvCodexEventType
