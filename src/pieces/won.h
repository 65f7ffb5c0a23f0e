#pragma once

#include "pieces/GoodsItem.h"

#include <vector>

namespace mirevale {

/// Tells in a toast what was won, a line for each thing in the colour of its quality.
void tellWon(const std::vector<BaseGoods>& goods);
/// Does so when the show of a prize is broken off, and forgets it. Nobody is told once the login has ended.
void tellUnseen(std::vector<BaseGoods>& won);
/// Shows a thing in a cell, with its name below and the light of the best.
void showThing(GoodsItem& cell, const BaseGoods& goods);

} // namespace mirevale
