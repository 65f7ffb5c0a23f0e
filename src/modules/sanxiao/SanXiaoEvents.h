#pragma once

#include "core/EventSystem.h"
#include "modules/sanxiao/SanXiaoAlgorithm.h"

namespace mirevale::sanxiao {

/// The server has sent its board: all tiles that it names.
inline constexpr EventId<const std::vector<Removed>&> SANXIAO_MAP_UPDATE;
/// Scores, steps or prices have changed.
inline constexpr EventId<> SANXIAO_INFO_UPDATE;
/// The server has accepted the player's move, or what came of it by itself.
inline constexpr EventId<> SANXIAO_SWAP_FIRE;
inline constexpr EventId<> SANXIAO_AUTO_FIRE;
/// It has refused one; its board follows.
inline constexpr EventId<> SANXIAO_SWAP_CANCEL;

/// A game has ended with this score; the next one follows.
inline constexpr EventId<int> SANXIAO_GAME_OVER;

/// The rewards for scores have come.
inline constexpr EventId<> SANXIAO_MILESTONES;

} // namespace mirevale::sanxiao
