#pragma once

#include "base/BaseController.h"

namespace mirevale::turnLife {

/// Leads rebirth.
class TurnLifeController : public Controller<TurnLifeController> {};

} // namespace mirevale::turnLife
