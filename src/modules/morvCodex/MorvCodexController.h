#pragma once

#include "base/BaseController.h"

namespace mirevale::morvCodex {

/// Leads the catalogue.
class MorvCodexController : public Controller<MorvCodexController> {};

} // namespace mirevale::morvCodex
