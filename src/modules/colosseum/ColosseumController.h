#pragma once

#include "base/BaseController.h"

namespace mirevale::colosseum {

/// Leads the colosseum.
class ColosseumController : public Controller<ColosseumController> {};

} // namespace mirevale::colosseum
