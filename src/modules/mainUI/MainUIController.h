#pragma once

#include "base/BaseController.h"

namespace mirevale::mainUI {

/// Leads the home screen.
class MainUIController : public Controller<MainUIController> {};

} // namespace mirevale::mainUI
