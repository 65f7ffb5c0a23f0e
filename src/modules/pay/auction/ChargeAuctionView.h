#pragma once

#include "modules/pay/auction/BidderBand.h"
#include "pieces/GoodsItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::auction {

/// The auctions side by side, and all about the chosen one: its prize, how far it is, who takes part, and the prices.
class ChargeAuctionView : public ScreenView {
public:
	ChargeAuctionView();
	void onExit() override;

private:
	/// An auction in the strip.
	class Cell : public Node {
	public:
		explicit Cell(const Ref<Node>& strip);
		void setInfo(const AuctionVo& auction, bool isChosen);
		std::function<void()> onTap;

	private:
		Ref<GoodsItem> item = make<GoodsItem>();
		Ref<Picture> drawn = make<Picture>("chargeAuction/res/open.png");
	};

	void show(const AuctionList& now);
	/// Chooses an auction by its place in the strip.
	void switchIndex(size_t index);
	void showDetail(const AuctionDetail& now);
	/// The chosen auction; nothing when there is none at its place any more.
	const AuctionVo* chosen() const;

	RowList<Cell> cells;
	BidderBand band;
	/// The place of the chosen auction in the strip, and its number.
	size_t currIndex = 0;
	int currId = 0;
};

} // namespace mirevale::auction
