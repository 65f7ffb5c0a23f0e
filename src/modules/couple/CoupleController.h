#pragma once

#include "base/BaseController.h"

namespace mirevale::couple {

/// Leads marriage.
class CoupleController : public Controller<CoupleController> {};

} // namespace mirevale::couple
