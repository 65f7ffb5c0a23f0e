#pragma once

#include "modules/pay/auction/AuctionVo.h"
#include "modules/pay/auction/auction_lang.h"
#include "ui/BaseController.h"

#include <optional>
#include <set>

namespace mirevale::auction {

/// Auctions for which players pay in points or tickets; one of them wins when enough has come together. Shows at home
/// that there are some, and tells whoever has joined one how it was drawn.
class ChargeAuctionController : public BaseController {
public:
	ChargeAuctionController();

	/// Those that are shown, in the server's order.
	Known<AuctionList> auctions{64900, auction_lang};
	/// All about the chosen one, and who takes part in it.
	Known<AuctionDetail> detail;
	Known<std::vector<BidderVo>> bidders;
	Known<std::vector<WinnerVo>> winners{64904, auction_lang};

	/// Chooses the auction that the detail and the bidders are about.
	void choose(int auction);
	/// Joins the chosen auction for one of its three prices, counted from 1: with points when there are enough, else
	/// with tickets.
	void join(int tier);

	/// The tickets in the bag, and what they are worth in points.
	static int64_t getGoodsNum();
	static int64_t getGoodsPayable() { return 10 * getGoodsNum(); }

private:
	/// An auction was drawn.
	void auctionDrawn();
	/// Tells whether the player has won what it had joined and what has just been drawn.
	void tellLuck(const std::vector<WinnerVo>& now);

	int chosen = 0;
	/// The auctions that the player has joined, the prizes of those that were drawn since the last list of winners, and
	/// that list.
	std::set<int> joined;
	std::vector<int> drawn;
	std::optional<std::vector<WinnerVo>> former;
};

} // namespace mirevale::auction
