#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale {

/// Has the wheel behind the furnace turn slowly, without end.
void turn(Node& wheel);
/// Has it spin and flames burn before it, once.
void burn(Node& wheel);

} // namespace mirevale
