#pragma once

#include "base/BaseController.h"

namespace mirevale::chargeAuction {

/// Leads the point auction.
class ChargeAuctionController : public Controller<ChargeAuctionController> {};

} // namespace mirevale::chargeAuction
