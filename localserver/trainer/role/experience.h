#pragma once

#include "localserver/Player.h"

namespace localserver {

inline constexpr int highestLevel = 400;

/// What a role of this level needs for the next one.
uint32_t expForNextLevel(int level);
/// Gives experience, with the levels that it is enough for, and tells the client.
void gainExp(Player& player, int64_t amount);

} // namespace localserver
