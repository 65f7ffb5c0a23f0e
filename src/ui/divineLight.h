#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale {

/// The light around what is divine and stands on a platform: a golden one, a red one, or none.
enum class Divine { None, Golden = 1, Red = 3 };

/// Puts that light into a node of 200 x 200, in place of what was in it.
void divineLight(Node& aura, Divine kind);

} // namespace mirevale
