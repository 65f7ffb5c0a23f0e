#pragma once

#include "player/BaseGoods.h"

#include <string>
#include <vector>

/// What gifts (Config::Gift) hold for the player's own trainer. An unknown gift holds nothing.
namespace mirevale::ActivityUtils {

std::vector<BaseGoods> getGoodsInfo(int gift);
/// The same for gifts that stand for a pet: each thing has the colour of its stars.
std::vector<BaseGoods> getPetInfo(int gift);
/// The same in words, as markup; empty for a gift that keeps it to itself.
std::string getGiftInfoStr(int gift);

} // namespace mirevale::ActivityUtils
