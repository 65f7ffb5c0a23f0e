#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/pay/auction/AuctionVo.h"

#include <vector>

namespace mirevale::auction {

/// Those who take part in an auction, as rows that rise without end and are bright in the middle.
class BidderBand {
public:
	/// The node cuts the rows off at its edges.
	explicit BidderBand(Ref<Node> newBand);

	/// Shows these people; nobody hides the band.
	void show(std::vector<BidderVo> newBidders);
	void stop() { band->stopActions(); }

private:
	/// Gives a row the next one's name.
	void fill(Node& row);
	void roll();

	Ref<Node> band;
	std::vector<Ref<Node>> rows;
	std::vector<BidderVo> bidders;
	size_t next = 0;
};

} // namespace mirevale::auction
