#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <string>

namespace mirevale {

/// Has a picture fly from one place of a node to another, where it is gone: for what something grows with.
void flyInto(Node& around, const std::string& picture, Vec2 from, Vec2 to, double late = 0);

} // namespace mirevale
