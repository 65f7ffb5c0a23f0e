#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/trainer/fashion/FashionVo.h"

namespace mirevale::fashion {

/// Fills the tab on which a costume wins stars.
void showStars(const Node& tab, const UpstarVo& info);

} // namespace mirevale::fashion
