#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/bag/GoodsItem.h"
#include "modules/chargeAuction/BidderBand.h"

namespace mirevale::chargeAuction {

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
		Ref<bag::GoodsItem> item = make<bag::GoodsItem>();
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
	size_t currIndex = 0;
};

} // namespace mirevale::chargeAuction
