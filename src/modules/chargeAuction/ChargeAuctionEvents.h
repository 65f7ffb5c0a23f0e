#pragma once

#include "core/EventSystem.h"
#include "language/TextTable.h"
#include "modules/chargeAuction/AuctionVo.h"

#include <vector>

namespace mirevale {
inline constexpr TextTable ChargeAuctionWords{"ChargeAuctionWords"};
}

namespace mirevale::chargeAuction::ChargeAuctionEventType {

/// The auctions have come.
inline constexpr EventId<> ALL_CHARGE_AUCTION;
/// All about one auction.
inline constexpr EventId<const AuctionDetail&> MAIN_UPDATE;
/// Who takes part in the auction that was asked for.
inline constexpr EventId<const std::vector<BidderVo>&> PLAYERS_UPDATE;
/// Who has won.
inline constexpr EventId<const std::vector<WinnerVo>&> RECORD_UPDATE;

} // namespace mirevale::chargeAuction::ChargeAuctionEventType
