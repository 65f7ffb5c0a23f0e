#pragma once

#include "engine/scene/Label.h"
#include "player/GoodsVo.h"

#include <string>

namespace mirevale::equip {

/// The properties of god equipment, a line each.
std::string godProperties(const GoodsVo& piece);
inline constexpr int highestGodLevel = 15;
/// The experience that a piece has gathered with all its god levels.
int64_t godExperience(const GoodsVo& piece);
/// What it lacks until its highest god level.
int64_t godExperienceLeft(const GoodsVo& piece);
/// Writes what growing it costs, and the player's coins.
void showPrice(engine::Label& label, int64_t price);

} // namespace mirevale::equip
