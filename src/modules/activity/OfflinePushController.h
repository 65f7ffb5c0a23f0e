#pragma once

#include "base/BaseController.h"
#include "modules/bag/PrizeList.h"

#include <map>

namespace mirevale::activity {

/// The gift for topping up on a day, or at once.
struct ChargeGift {
	int act_time = 0;
	bag::Prize::State state = bag::Prize::NotYet;
	/// 0 when all were taken.
	int gift_typeId = 0;
	/// What was topped up of what it takes; 0 takes any amount.
	int hadmoney = 0, totalmoney = 0;
};
/// The server has told of one, by its activity.
inline constexpr EventId<int> CHARGE_GIFT;

/// Shows a top-up gift by itself when the player has read what happened while it was away: once in a run of the client,
/// from level 25 on, and not on a day for which the player doesn't want it.
class OfflinePushController : public Controller<OfflinePushController> {
public:
	OfflinePushController();

	const ChargeGift& gift(int type) { return gifts[type]; }
	/// Asks for one of the gifts.
	void request(int type);

	/// Whether the player wants none today.
	bool skipsToday() const;
	void skipToday(bool skips);
	/// Shows a gift if it is time for one.
	void IsPush();

private:
	void response30170();
	void response30390();
	void chooseActivity();

	std::map<int, ChargeGift> gifts;
};

} // namespace mirevale::activity
