#pragma once

#include "config/work.h"

#include <vector>

namespace mirevale {

struct GoodsVo;
struct PetVo;

/// What was done to a piece of equipment or to a pet, which tells whether it is dear to the player.
Config::GearWork workOn(const GoodsVo& piece);
Config::PetWork workOn(const PetVo& pet);

/// The same pets, those that are dear to the player last.
std::vector<PetVo> freshFirst(std::vector<PetVo> pets);

} // namespace mirevale
