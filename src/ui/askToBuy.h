#pragma once

#include "core/engine.h"

#include <functional>
#include <string>

namespace mirevale {

/// Asks whether the player wants to buy something once or ten times; the function is told how often.
void askToBuy(std::string question, std::function<void(int times)> buy);

} // namespace mirevale
