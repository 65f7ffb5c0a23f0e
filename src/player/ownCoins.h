#pragma once

#include <cstdint>

namespace mirevale {

/// The player's money; none before its role has arrived.
int64_t ownCoins();
int ownDiamonds();
/// Takes what the server says is left of them, and of diamonds.
void setOwnCoins(uint32_t coins);
void setOwnDiamonds(int diamonds);

} // namespace mirevale
