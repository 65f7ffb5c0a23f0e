#pragma once

#include "core/EventSystem.h"
#include "modules/guardian/GuardianGrowthVo.h"

namespace mirevale::guardian {

/// What the guardian controller tells the screens.
namespace GuardianEventType {

/// The player's guardians arrived anew.
inline constexpr EventId<> DEFAULT_UPDATE;
/// Another guardian fights or protects, or one does so no more.
inline constexpr EventId<> GUARDIAN_CHANGED;
/// What feeding, a star more or refining would bring.
inline constexpr EventId<const UpLevelPreview&> UP_LEVEL_INFO;
inline constexpr EventId<const UpStarPreview&> UP_STAR_INFO;
inline constexpr EventId<const UpKamiPreview&> UP_KAMI_INFO;
/// The guardian with this id has eaten, has a star more or is refined further; or it was refused.
inline constexpr EventId<const Key&, bool> GUARDIAN_GROWN;
/// The chips arrived.
inline constexpr EventId<> SELECT_CHIP_UPDATE;
/// A guardian was made of chips.
inline constexpr EventId<const GuardianVo&> GUARDIAN_COMPOSED;
/// A guardian was chosen to be taken apart.
inline constexpr EventId<const GuardianVo&> AFTER_SELETE_DECOMPOSE;
/// What would come out of it; it was taken apart.
inline constexpr EventId<const DecomposeVo&> DECOMPOSE_REWARDS;
inline constexpr EventId<> DECOMPOSE_SUCCESS;

} // namespace GuardianEventType

} // namespace mirevale::guardian
