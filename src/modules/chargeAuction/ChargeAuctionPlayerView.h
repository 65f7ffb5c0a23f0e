#pragma once

#include "base/PopupView.h"
#include "common/RichLabel.h"
#include "common/RowList.h"

namespace mirevale::chargeAuction {

/// Everybody who takes part in the chosen auction.
class ChargeAuctionPlayerView : public PopupView {
public:
	ChargeAuctionPlayerView();

private:
	RowList<RichLabel> rows;
};

} // namespace mirevale::chargeAuction
