#pragma once

#include "core/EventSystem.h"
#include "modules/pet/PetVo.h"

namespace mirevale::GlobalEventType {

/// The player's pets arrived anew: who fights, who rests, what they are worth.
inline constexpr EventId<> PET_LIST_NEW;
/// A pet was to be locked (0) or unlocked (1), with the result.
inline constexpr EventId<int, int> SPRITE_LOCK;

} // namespace mirevale::GlobalEventType

namespace mirevale::pet {

struct RuneState;

/// What the pet controller tells the pets' screens. The growth screens declare theirs beside their handlers.
namespace PetEventType {

/// One pet has changed.
inline constexpr EventId<const PetVo&> PET_VO_UPDATE;
/// A new formation was accepted or not.
inline constexpr EventId<bool> PET_ON_FIGHT;
/// The skills of a pet arrived.
inline constexpr EventId<const Key&> PET_SKILL_LIST;
/// A pet takes other skills into battle, or they were refused.
inline constexpr EventId<const Key&, bool> PET_SKILL_LEARN;
/// A pet wears something new.
inline constexpr EventId<> PET_EQUIP_UP;
/// The rune stones of a pet arrived; of another player's pet.
inline constexpr EventId<const Key&> PET_RUNE_LIST;
inline constexpr EventId<const Key&> PET_OTHERS_RUNE_LIST;
/// A pet has got a rune stone.
inline constexpr EventId<const Key&> PET_RUNE_EQUIP;
/// How far a rune stone is; how far it would be.
inline constexpr EventId<const RuneState&> PET_RUNE_INFO;
inline constexpr EventId<const RuneState&> PET_RUNE_UP_VIEW;
/// A rune stone was raised: its new type, and its id when it is in the bag. Type 0: it was refused.
inline constexpr EventId<int, int> PET_RUNE_UP;

} // namespace PetEventType

} // namespace mirevale::pet
