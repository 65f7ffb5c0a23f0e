#include "modules/pay/auction/ChargeAuctionPlayerView.h"

#include "modules/pay/auction/ChargeAuctionController.h"
#include "ui/ColorUtils.h"

namespace mirevale::auction {

ChargeAuctionPlayerView::ChargeAuctionPlayerView()
    : PopupView("auction/playerView.xml")
    , rows(find<ScrollView>("scroll"),
           [] {
	           return RichLabel::create({.fontSize = 22, .dimensions = {490, 0}});
           },
           {.gap = {0, 8}}) {
	shows(the<ChargeAuctionController>().bidders, [this](const std::vector<BidderVo>& bidders) {
		rows.show(bidders.size(), [&](RichLabel& row, size_t i) {
			row.setLabelString(
			    formatText(auction_lang.list("content")[4], ColorUtils::plainText(bidders[i].name), bidders[i].num));
		});
	});
}

} // namespace mirevale::auction
