#pragma once

#include "base/BaseController.h"

namespace mirevale::starMap {

/// Leads the star maps.
class StarMapController : public Controller<StarMapController> {};

} // namespace mirevale::starMap
