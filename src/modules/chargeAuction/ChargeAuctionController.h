#pragma once

#include "base/BaseController.h"
#include "modules/chargeAuction/AuctionVo.h"

namespace mirevale::chargeAuction {

/// Auctions for which players pay in points or tickets; one of them wins when enough has come together.
class ChargeAuctionController : public Controller<ChargeAuctionController> {
public:
	ChargeAuctionController();

	/// The auctions that are shown, in the server's order.
	std::vector<AuctionVo> info;

	void onEnter();
	void request64900() { AskGame(64900); }
	/// Asks who takes part in an auction.
	void request64901(int id);
	/// Asks for all about an auction.
	void request64903(int id);
	void request64904() { AskGame(64904); }
	/// Joins an auction for one of its three prices, counted from 1: with points when there are enough, else with
	/// tickets.
	void join(const AuctionDetail& auction, int tier);

	/// The tickets in the bag, and what they are worth in points.
	static int64_t getGoodsNum();
	static int64_t getGoodsPayable() { return 10 * getGoodsNum(); }

private:
	void response64900();
	void response64901();
	void response64902();
	void response64903();
	void response64904();
	void response64905();
	/// Tells whether the player has won what it had joined and what has just been drawn.
	void tellLuck(const std::vector<WinnerVo>& winners);

	/// The auctions whose details were asked for, and those that were joined.
	Pending<int> details, joined;
	/// The auctions in which the player takes part, and the prizes of those that were drawn since the last list of
	/// winners.
	std::set<int> bids;
	std::vector<int> drawn;
};

} // namespace mirevale::chargeAuction
