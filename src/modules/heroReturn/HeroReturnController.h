#pragma once

#include "base/BaseController.h"

namespace mirevale::heroReturn {

/// Leads the returning-player event.
class HeroReturnController : public Controller<HeroReturnController> {};

} // namespace mirevale::heroReturn
