#pragma once

#include "base/PopupView.h"
#include "common/RichLabel.h"
#include "common/RowList.h"

namespace mirevale::chargeAuction {

/// Everybody who takes part in an auction.
class ChargeAuctionPlayerView : public PopupView {
public:
	ChargeAuctionPlayerView();
	void setInfo(int newAuction) { auction = newAuction; }
	void onEnter() override;

private:
	RowList<RichLabel> rows;
	int auction = 0;
};

} // namespace mirevale::chargeAuction
