#pragma once

#include "core/EventSystem.h"
#include "modules/fashion/FashionVo.h"

namespace mirevale::fashion::FashionEventType {

/// The costumes arrived: first the worn one, then those that the player owns.
inline constexpr EventId<const std::vector<FashionVo>&> UPDATE_MAIN_BASE;
/// What the next strengthening of a costume, or its next star, takes and brings.
inline constexpr EventId<const StrengthenVo&> UPDATE_STRENGTHEN;
inline constexpr EventId<const UpstarVo&> UPDATE_UPSTAR;
/// The suits arrived.
inline constexpr EventId<const CodexVo&> UPDATE_CODEX;
/// The trainer wears another costume; the costume of this type was strengthened or has won a star.
inline constexpr EventId<> CHANGED_CLOTHES;
inline constexpr EventId<int> IMPROVED;

} // namespace mirevale::fashion::FashionEventType
