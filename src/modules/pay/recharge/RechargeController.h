#pragma once

#include "modules/pay/recharge/RechargeVo.h"
#include "modules/pay/recharge/recharge_lang.h"
#include "ui/BaseController.h"

#include <optional>

namespace mirevale::recharge {

/// Knows what can be bought for real money and the player's VIP level, and hands purchases to the platform. A payment
/// that has gone through is told by the role's controller, which asks both questions again.
class RechargeController : public BaseController {
public:
	RechargeController();

	Known<VipState> vip{28000, recharge_lang};
	Known<ChargeList> offers{29000, recharge_lang};

	/// Buys an entry, or tells why it can't be bought now.
	void buy(const RechargeVo& entry);
	/// Buys for an amount of yuan.
	void buyFor(int yuan, const RechargeVo& entry) { charge(yuan, entry.id); }

private:
	void follow(const VipState& now);
	/// Starts a payment. A second press while the platform's window is on its way starts none.
	void charge(int yuan, int id, int type = 0, int count = 0);

	double chargedAt;
	/// What was known before; a payment has come when there is more.
	std::optional<VipState> former;
	std::optional<bool> hadMonthCard;
	/// Whether the list that came last tells of a month card that the player didn't have before.
	bool cardBegins = false;
};

} // namespace mirevale::recharge
