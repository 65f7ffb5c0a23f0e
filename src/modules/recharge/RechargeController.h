#pragma once

#include "base/BaseController.h"
#include "modules/recharge/RechargeVo.h"

namespace mirevale::recharge {

/// Knows what can be bought for real money and the player's VIP level, and hands purchases to the platform. A payment
/// that has gone through is told by the role's controller, which asks both questions again.
class RechargeController : public Controller<RechargeController> {
public:
	RechargeController();
	void onReconnect() override { request28000(); }

	std::vector<RechargeVo> charge_list;
	/// When a VIP trial card ends, in seconds since 1970; 0 without one.
	int vip_times = 0;

	/// Shows the top-up list over whatever is open.
	void onEnter();
	void openVIP();

	void request28000() { AskGame(28000); }
	void request29000() { AskGame(29000); }

	/// The entries in the order in which this edition shows them.
	std::vector<RechargeVo> shownEntries() const;
	/// The entry for any amount; nothing when this list has none.
	const RechargeVo* customEntry() const;

	/// Buys an entry, or tells why it can't be bought now.
	void buy(const RechargeVo& entry);
	/// Buys for an amount of yuan.
	void buyFor(int yuan, const RechargeVo& entry) { charge(yuan, entry.id); }

private:
	void response28000();
	void response29000();
	/// Starts a payment. A second press while the platform's window is on its way starts none.
	void charge(int yuan, int id, int type = 0, int count = 0);

	double chargedAt;
	/// The VIP level and the diamonds bought that the server has told last; a payment has come when it tells more.
	std::optional<std::pair<int, int>> told;
	/// Whether the list that came last tells of a month card that the player didn't have before.
	bool cardBegins = false;
};

} // namespace mirevale::recharge
