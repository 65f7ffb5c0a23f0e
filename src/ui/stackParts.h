#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <vector>

namespace mirevale {

/// How much of a pop-up's frame stays free around its parts, and between them.
struct StackSpace {
	float top = 104, bottom = 34, gap = 16;
};

/// Makes a pop-up's frame as high as its visible parts need, which then stand one below the other in its middle.
/// Everything else in the frame, as its title, keeps its distance from the upper edge.
void stackParts(Node& frame, const std::vector<Ref<Node>>& parts, StackSpace space = {});

} // namespace mirevale
