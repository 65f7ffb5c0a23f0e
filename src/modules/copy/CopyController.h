#pragma once

#include "base/BaseController.h"

namespace mirevale::copy {

/// Leads the map campaign.
class CopyController : public Controller<CopyController> {};

} // namespace mirevale::copy
