#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"

namespace mirevale {

/// Has the number in a label run from one value to another.
void runTo(Label& label, int64_t from, int64_t to);
/// Has a bar run from where it is to another percentage.
void runTo(LoadingBar& bar, double percent);

} // namespace mirevale
