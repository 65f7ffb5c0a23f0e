#pragma once

#include "modules/pay/auction/AuctionVo.h"
#include "ui/PopupView.h"
#include "ui/RichLabel.h"

namespace mirevale::auction {

/// Who has won, ten at a time; longer lists roll on to their end.
class ChargeAuctionRecordView : public PopupView {
public:
	ChargeAuctionRecordView();
	void onExit() override;

private:
	void setInfo(const std::vector<WinnerVo>& newRecords);
	/// Shows ten records from one on.
	void showFrom(size_t first);

	std::vector<Ref<RichLabel>> lines;
	std::vector<WinnerVo> records;
};

} // namespace mirevale::auction
