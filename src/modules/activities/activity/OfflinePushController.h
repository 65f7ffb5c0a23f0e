#pragma once

#include "modules/activities/activity/activity_lang.h"
#include "pieces/PrizeList.h"
#include "ui/BaseController.h"

namespace mirevale::activity {

/// The gift for topping up so much.
struct ChargeGift {
	int act_time = 0;
	Prize::State state = Prize::NotYet;
	/// 0 when all were taken.
	int gift_typeId = 0;
	/// What was topped up of what it takes; 0 takes any amount.
	int hadmoney = 0, totalmoney = 0;
};
/// On a day.
struct DailyChargeGift : ChargeGift {
	void read(engine::MessageReader& message) {
		int sign = 0;
		std::tie(act_time, sign, gift_typeId, hadmoney, totalmoney) = message.read<"iciii">();
		state = prizeState(sign, 2, 1);
	}
};
/// At once.
struct SingleChargeGift : ChargeGift {
	void read(engine::MessageReader& message) {
		int sign = 0;
		std::tie(act_time, sign, gift_typeId, totalmoney) = message.read<"icii">();
		state = prizeState(sign, 2, 1);
	}
};

/// Shows a top-up gift by itself when the player has read what happened while it was away: once in a run of the client,
/// from level 25 on, and not on a day for which the player doesn't want it.
class OfflinePushController : public BaseController {
public:
	OfflinePushController();

	Known<DailyChargeGift> daily{30170, activity_lang};
	Known<SingleChargeGift> single{30390, activity_lang};

	/// Whether the player wants none today.
	bool skipsToday() const;
	void skipToday(bool skips);
	/// Shows a gift if it is time for one.
	void IsPush();

private:
	/// Shows the gift of an activity if it runs; false when it doesn't, or when the gift was taken.
	bool show(int type, const ChargeGift& gift);
};

} // namespace mirevale::activity
