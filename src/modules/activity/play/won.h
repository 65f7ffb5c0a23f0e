#pragma once

#include "modules/bag/GoodsItem.h"

#include <vector>

namespace mirevale::activity {

/// Tells in a toast what was won, a line for each thing in the colour of its quality.
void tellWon(const std::vector<bag::BaseGoods>& goods);
/// Does so when the show of a prize is broken off, and forgets it. Nobody is told once the login has ended.
void tellUnseen(std::vector<bag::BaseGoods>& won);
/// Shows a thing in a cell, with its name below and the light of the best.
void showThing(bag::GoodsItem& cell, const bag::BaseGoods& goods);

} // namespace mirevale::activity
