#pragma once

#include "base/BaseController.h"

namespace mirevale::loginNotice {

/// Leads the notice board.
class LoginNoticeController : public Controller<LoginNoticeController> {};

} // namespace mirevale::loginNotice
