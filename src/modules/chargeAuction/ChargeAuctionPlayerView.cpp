#include "modules/chargeAuction/ChargeAuctionPlayerView.h"

#include "common/ColorUtils.h"
#include "modules/chargeAuction/ChargeAuctionController.h"

namespace mirevale::chargeAuction {

ChargeAuctionPlayerView::ChargeAuctionPlayerView()
    : PopupView("chargeAuction/playerView.xml")
    , rows(find<ScrollView>("scroll"),
           [] {
	           return RichLabel::create({.fontSize = 22, .dimensions = {490, 0}});
           },
           {.gap = {0, 8}}) {
	shows(the<ChargeAuctionController>().bidders, [this](const std::vector<BidderVo>& bidders) {
		find("empty")->setVisible(bidders.empty());
		rows.show(bidders.size(), [&](RichLabel& row, size_t i) {
			row.setLabelString(formatText(ChargeAuctionWords.list("content")[4], ColorUtils::plainText(bidders[i].name),
			                              bidders[i].num));
		});
	});
}

} // namespace mirevale::chargeAuction
