#pragma once

#include "base/BaseController.h"

namespace mirevale::sanxiao {

/// Leads the match-three game.
class SanXiaoController : public Controller<SanXiaoController> {};

} // namespace mirevale::sanxiao
