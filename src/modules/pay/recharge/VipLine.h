#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale::recharge {

/// Shows in the layout recharge/vipLine.xml how far the player is on the way to the next VIP level.
void showVipLine(Node& line);

} // namespace mirevale::recharge
