#pragma once

#include "engine/graphics/Image.h"

namespace mirevale {

/// A drawing of few pixels at a larger size, with contours as sharp as if it had been drawn there. For signs with clear
/// outlines, not for photographs.
engine::Image enlarge(const engine::Image& drawing, int width, int height);

} // namespace mirevale
