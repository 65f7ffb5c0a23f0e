#pragma once

#include "base/BaseController.h"

namespace mirevale::figure {

/// Leads the costume and the ring.
class FigureController : public Controller<FigureController> {};

} // namespace mirevale::figure
