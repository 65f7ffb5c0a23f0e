#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "playback/FightReport.h"

namespace mirevale::fight {

/// Celebrates a special victory at a place of a node: light and sparks, then what was won, which flies into the bag.
void showSpoils(Node& around, Vec2 place, const FightRewards& rewards);

} // namespace mirevale::fight
