#pragma once

#include "ui/PopupView.h"
#include "ui/RichLabel.h"
#include "ui/RowList.h"

namespace mirevale::auction {

/// Everybody who takes part in the chosen auction.
class ChargeAuctionPlayerView : public PopupView {
public:
	ChargeAuctionPlayerView();

private:
	RowList<RichLabel> rows;
};

} // namespace mirevale::auction
