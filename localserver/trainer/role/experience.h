#pragma once

#include "localserver/Player.h"

namespace localserver {

inline constexpr int highestLevel = 400;

/// What a role of this level needs for the next one.
uint32_t expForNextLevel(int level);
/// What a role has of it, as players see it: at the highest level the bar is full.
uint32_t expOf(const Player& player);
/// Gives experience, with the levels that it is enough for, and tells the client. Returns what was gained: nothing at
/// the highest level.
int64_t gainExp(Player& player, int64_t amount);

} // namespace localserver
