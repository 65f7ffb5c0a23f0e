#pragma once

#include "modules/bag/GoodsVo.h"

#include <string>

namespace mirevale::equip {

/// The properties of god equipment, a line each.
std::string godProperties(const bag::GoodsVo& piece);
/// The experience that a piece has gathered with all its god levels.
int64_t godExperience(const bag::GoodsVo& piece);

} // namespace mirevale::equip
