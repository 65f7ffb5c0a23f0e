#pragma once

#include "base/BaseController.h"

namespace mirevale::fashion {

/// Leads costumes.
class FashionController : public Controller<FashionController> {};

} // namespace mirevale::fashion
