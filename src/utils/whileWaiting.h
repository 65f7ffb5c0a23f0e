#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <functional>

namespace mirevale::UITools {

/// What a button does when it is pressed while its last press still waits for the server's answer; else such a press
/// does nothing.
void whileWaiting(const Ref<Node>& button, std::function<void()> action);

} // namespace mirevale::UITools
