#pragma once

#include "base/BaseController.h"

namespace mirevale::menuTitle {

/// Leads the top status bar.
class MenuTitleController : public Controller<MenuTitleController> {};

} // namespace mirevale::menuTitle
