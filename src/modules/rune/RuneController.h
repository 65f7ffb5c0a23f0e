#pragma once

#include "base/BaseController.h"

namespace mirevale::rune {

/// Leads rune sockets.
class RuneController : public Controller<RuneController> {};

} // namespace mirevale::rune
