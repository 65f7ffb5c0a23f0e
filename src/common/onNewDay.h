#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <functional>

namespace mirevale {

/// Calls a function a moment after midnight in China, when a node is seen then: prizes, tries and offers of the day are
/// others now.
void onNewDay(Node& owner, std::function<void()> function);

} // namespace mirevale
