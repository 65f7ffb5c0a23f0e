#pragma once

#include "base/PopupView.h"
#include "common/RichLabel.h"
#include "modules/chargeAuction/AuctionVo.h"

namespace mirevale::chargeAuction {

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

} // namespace mirevale::chargeAuction
