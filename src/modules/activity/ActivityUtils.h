#pragma once

#include "modules/bag/BaseGoods.h"

#include <vector>

/// What gifts (Config::Gift) hold for the player's own trainer. An unknown gift holds nothing.
namespace mirevale::activity::ActivityUtils {

std::vector<bag::BaseGoods> getGoodsInfo(int gift);
/// The same for gifts that stand for a pet: each thing has the colour of its stars.
std::vector<bag::BaseGoods> getPetInfo(int gift);

} // namespace mirevale::activity::ActivityUtils
