#pragma once

#include "modules/pay/recharge/RechargeVo.h"
#include "ui/PopupView.h"

namespace mirevale::recharge {

/// Has the player type an amount of yuan and buys for it.
class CustomRechargeView : public PopupView {
public:
	/// In yuan.
	static constexpr int least_price = 1000;

	CustomRechargeView();
	void setInfo(const RechargeVo& newEntry);

private:
	void charge();

	RechargeVo entry;
};

} // namespace mirevale::recharge
