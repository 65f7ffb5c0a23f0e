#pragma once

#include "core/engine.h"
#include "engine/base/Ref.h"

namespace mirevale::town {

/// Has the pictures of the home screen and its bars made while the game loads. They stay ready for as long as the
/// result is held.
Ref<void> prepareHome();

} // namespace mirevale::town
