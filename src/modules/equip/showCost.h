#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"

#include <string>

namespace mirevale::equip {

/// Writes what something costs, in red when the player doesn't have it.
void showCost(Label& label, std::string text, bool enough);

} // namespace mirevale::equip
