#pragma once

#include "base/BaseController.h"

namespace mirevale::tianGong {

/// Leads the two-army event.
class TianGongFightController : public Controller<TianGongFightController> {};

} // namespace mirevale::tianGong
