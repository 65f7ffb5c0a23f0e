#pragma once

#include "modules/pets/codex/CodexTeam.h"
#include "player/PetVo.h"

#include <set>

namespace mirevale::codex::MorvCodexUtils {

inline constexpr int firstPet = 600'001, firstGuardian = 910'001;

/// All pages of the pets' catalogue, for who has owned pets of these types: family by family, each with the one that
/// comes of it behind it.
std::vector<CodexEntry> getMorvaneList(const std::set<int>& owned);
/// The same for guardians, numbered from 1: a row for each kind, which two empty places end.
std::vector<CodexEntry> getGuardianList(const std::set<int>& owned);

/// The pets of seven stars that a team can be raised with: fresh ones that rest, the least experienced first.
std::vector<PetVo> getSelectList();
/// Whether something that its player did for it is lost with a pet.
bool isTrained(const PetVo& pet);

} // namespace mirevale::codex::MorvCodexUtils
