#pragma once

#include "engine/base/Log.h"
#include "engine/base/Singletons.h"

/// The client. Every feature has a namespace of its own in it, named like its folder in modules/.
namespace mirevale {

/// The layer's things are named without their namespace here.
using namespace engine;

} // namespace mirevale
