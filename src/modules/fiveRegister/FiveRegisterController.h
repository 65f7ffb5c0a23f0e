#pragma once

#include "base/BaseController.h"

namespace mirevale::fiveRegister {

/// Leads the five-day sign-in.
class FiveRegisterController : public Controller<FiveRegisterController> {};

} // namespace mirevale::fiveRegister
