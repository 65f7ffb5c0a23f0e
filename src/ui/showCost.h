#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"
#include "ui/ColorUtils.h"

#include <string>

namespace mirevale {

/// Writes what something costs: in a colour of the palette, but in red when the player doesn't have it.
void showCost(Label& label, std::string text, bool enough, int colour = Palette::White);

} // namespace mirevale
