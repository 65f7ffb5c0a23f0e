#pragma once

#include "core/EventSystem.h"

namespace mirevale::skill {

struct DrawResult;

/// The skills of the trainer arrived.
inline constexpr EventId<> SKILL_LIST;
/// The free draws and the prices of the others arrived.
inline constexpr EventId<> STUDY_INFO;
inline constexpr EventId<const DrawResult&> INSCRIPTION_DRAWN;
/// An inscription of this type was made of others; 0 when nothing came of them.
inline constexpr EventId<int> INSCRIPTION_MERGED;
/// Chips were bought or spent; the value is how many more there are.
inline constexpr EventId<int> CHIPS_CHANGED;
/// An inscription of this type was had for chips.
inline constexpr EventId<int> INSCRIPTION_EXCHANGED;

} // namespace mirevale::skill

namespace mirevale::GlobalEventType {

/// It was found out anew what the trainer can learn, and whether a draw is free.
inline constexpr EventId<bool> UPDATE_SKILL_DO;

} // namespace mirevale::GlobalEventType
