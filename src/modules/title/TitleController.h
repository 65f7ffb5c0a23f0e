#pragma once

#include "base/BaseController.h"

namespace mirevale::title {

/// Leads titles and badges.
class TitleController : public Controller<TitleController> {};

} // namespace mirevale::title
