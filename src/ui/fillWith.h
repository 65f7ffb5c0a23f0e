#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale {

/// Makes a layout the whole of a node, which takes its size.
void fillWith(Node& node, const Ref<Node>& layout);

} // namespace mirevale
