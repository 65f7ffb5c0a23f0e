#pragma once

/// What others ask about the pets that fight.
namespace mirevale::pet::PetUtils {

/// Whether a place in the formation is free and a pet waits for one.
bool getPetOnfightNew();
/// Whether a fighting pet has fewer than 4 stars.
bool isOnFightStars4();
/// Whether the bag holds level-up stones that a fighting pet could use.
bool isOnLevel();

} // namespace mirevale::pet::PetUtils
