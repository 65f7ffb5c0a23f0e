#pragma once

#include "modules/activities/activity/activity_lang.h"
#include "pieces/PrizeList.h"
#include "ui/BaseController.h"

#include <set>

namespace mirevale::activity {

/// The player's part in the investment fund.
struct FundShare {
	static constexpr int normalFund = 1;
	void read(engine::MessageReader& message);
	bool bought = false;
	/// The levels whose prizes wait.
	std::set<int> ready;
};
/// A prize for a level.
struct FundLevel {
	int level = 0;
	std::vector<BaseGoods> goods;
};
struct FundLevels {
	void read(engine::MessageReader& message);
	std::vector<FundLevel> list;
};
/// A prize that everybody gets when so many players have bought the fund.
struct FundGift {
	/// Names it in a claim.
	int number = 0;
	int buyers = 0;
	std::vector<BaseGoods> goods;
	Prize::State state = Prize::NotYet;
};
struct FundGifts {
	void read(engine::MessageReader& message);
	int buyers = 0;
	/// From the lowest number on, as the levels.
	std::vector<FundGift> list;
};

/// Knows the investment fund, and marks its tab while a prize waits.
class FundInvestController : public BaseController {
public:
	FundInvestController();

	Known<FundShare> share{30412, activity_lang};
	Known<FundGifts> gifts{30413, activity_lang};
	Known<FundLevels> levels{30410, activity_lang};
};

} // namespace mirevale::activity
