#pragma once

#include "core/EventSystem.h"
#include "modules/colosseum/ColosseumVo.h"

/// What the colosseum tells its screens. Each event brings what has come.
namespace mirevale::colosseum {

inline constexpr EventId<const NextMatch&> NEXT_BATTLE_UPDATE;
inline constexpr EventId<const Bracket&> DIAGRAM_UPDATE;
inline constexpr EventId<const Bets&> SUPPORT_UPDATE;
inline constexpr EventId<const Exchange&> EXCHANGE_UPDATE;
inline constexpr EventId<const std::vector<Candidate>&> CHAMPION_PREDICT_UPDATE;
inline constexpr EventId<const LineUp&> TEAM_VIEW_UPDATE;
/// Whether the server has taken the new order of skills.
inline constexpr EventId<bool> SKILL_CHANGE;
inline constexpr EventId<const MatchReplay&> REPLAY_UPDATE;
/// The colosseum is being looked after, or isn't any more.
inline constexpr EventId<> COLOSSEUM_MAINTAINENCE;

} // namespace mirevale::colosseum
