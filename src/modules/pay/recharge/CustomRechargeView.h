/*
 * Checks a typed amount before a payment is started: setInfo stores the entry and empties the
 * field, and the button runs charge, which passes a good amount to RechargeController and closes
 * the pop-up.
 */
#pragma once

#include "core/wholeNumber.h"
#include "engine/ui/TextField.h"
#include "modules/pay/recharge/RechargeController.h"
#include "modules/pay/recharge/RechargeItem.h"
#include "modules/pay/recharge/RechargeVo.h"
#include "ui/PopupView.h"
#include "ui/tell.h"

namespace mirevale::recharge {

/// Has the player type an amount of yuan and buys for it.
class CustomRechargeView : public PopupView {
public:
	/// In yuan.
	static constexpr int least_price = 1000;

	CustomRechargeView()
	    : PopupView("recharge/custom.xml") {
		setText("hint", fmt::format("请输入充值金额，最少{}", least_price));
		onTap("chargeBtn", [this] { charge(); });
	}
	void setInfo(const RechargeVo& newEntry) {
		entry = newEntry;
		find<TextField>("amount")->setText("");
		showBadge(*find<Picture>("badge"), entry.per);
	}

private:
	void charge() {
		// The limit is the largest int, so the cast further down loses nothing. An amount of 999
		// is then refused and 1000 goes through.
		const auto amount = wholeNumber(find<TextField>("amount")->text(), std::numeric_limits<int>::max());
		if (!amount) return refuse("请输入正确金额");
		if (*amount < least_price) return refuse(fmt::format("大额充值金额最少{}", least_price));
		the<RechargeController>().buyFor(static_cast<int>(*amount), entry);
		onExit();
	}

	RechargeVo entry;
};

} // namespace mirevale::recharge
