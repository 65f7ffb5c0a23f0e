#pragma once

namespace localserver {

struct Player;

/// Gives more fights against bosses, one for each boss ticket; false when somebody has too many already.
bool addBossTries(Player& player, int count);

} // namespace localserver
