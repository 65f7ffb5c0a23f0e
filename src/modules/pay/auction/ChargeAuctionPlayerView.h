#pragma once

#include "modules/pay/auction/ChargeAuctionController.h"
#include "ui/ColorUtils.h"
#include "ui/PopupView.h"
#include "ui/RichLabel.h"
#include "ui/RowList.h"

namespace mirevale::auction {

/// Everybody who takes part in the chosen auction.
class ChargeAuctionPlayerView : public PopupView {
public:
	ChargeAuctionPlayerView()
	    : PopupView("auction/playerView.xml")
	    , rows(find<ScrollView>("scroll"),
	           [] {
		           return RichLabel::create({.fontSize = 22, .dimensions = {490, 0}});
	           },
	           {.gap = {0, 8}}) {
		shows(the<ChargeAuctionController>().bidders, [this](const std::vector<BidderVo>& bidders) {
			rows.show(bidders.size(), [&](RichLabel& row, size_t i) {
				row.setLabelString(formatText(auction_lang.list("content")[4], ColorUtils::plainText(bidders[i].name),
				                              bidders[i].num));
			});
		});
	}

private:
	RowList<RichLabel> rows;
};

} // namespace mirevale::auction
