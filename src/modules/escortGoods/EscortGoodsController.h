#pragma once

#include "base/BaseController.h"

namespace mirevale::escortGoods {

/// Leads the treasure-ship escort.
class EscortGoodsController : public Controller<EscortGoodsController> {};

} // namespace mirevale::escortGoods
