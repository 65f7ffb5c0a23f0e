#pragma once

#include "modules/pay/recharge/RechargeItem.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::recharge {

/// The top-up list, which lies over whatever is open.
class RechargeView : public PopupView {
public:
	RechargeView();
	void onEnter() override;

private:
	void show(const ChargeList& now);
	/// Whether this edition sells for any amount, by the game's own pop-up or on a web page.
	static bool sellsAnyAmount();
	/// Opens the partner's web page for payments.
	static void openWebPayment();

	RowList<RechargeItem> rows;
};

} // namespace mirevale::recharge
