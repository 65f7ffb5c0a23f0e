#pragma once

#include "base/BaseController.h"

namespace mirevale::peakArena {

/// Leads the cross-server tower ladder.
class PeakArenaController : public Controller<PeakArenaController> {};

} // namespace mirevale::peakArena
