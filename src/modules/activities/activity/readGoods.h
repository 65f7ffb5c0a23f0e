#pragma once

#include "engine/net/MessageReader.h"
#include "player/BaseGoods.h"

#include <string>
#include <vector>

namespace mirevale::activity {

/// Reads a counted list of item types and counts, as many activities tell what a prize holds.
std::vector<BaseGoods> readGoods(engine::MessageReader& in);
/// The first and the last day of an activity, from moments in seconds since 1970.
std::string dates(int64_t begin, int64_t end);

} // namespace mirevale::activity
