#pragma once

#include "base/BaseController.h"
#include "modules/bag/PrizeList.h"

#include <set>

namespace mirevale::activity {

/// The state of the investment fund has come whole.
inline constexpr EventId<> FUND_CHANGED;

/// A prize of the fund.
struct FundTier {
	/// The level, or the number of buyers, from which it is there.
	int from = 0;
	/// Sent back to claim it.
	int key = 0;
	bag::Prize::State state = bag::Prize::NotYet;
	std::vector<bag::BaseGoods> goods;
};

/// Knows the investment fund: what three messages, asked one after another, tell of it.
class FundInvestController : public Controller<FundInvestController> {
public:
	FundInvestController();

	struct Model {
		/// Whether the player has bought the fund.
		bool normal = false;
		/// How many players have.
		int people = 0;
		/// For levels, and for the number of buyers.
		std::vector<FundTier> own, everybody;
	} model;

	/// Asks for everything.
	void request() { AskGame(30412); }
	/// Buys the fund.
	void request30409() { SendFmtToGame<"c">(30409, normalFund); }
	void request30411(int level) { SendFmtToGame<"ch">(30411, normalFund, level); }
	void request30414(int index) { SendFmtToGame<"c">(30414, index); }

private:
	static constexpr int normalFund = 1;

	void response30412();
	void response30413();
	void response30410();
	void response30409();
	/// Claims tell no refusals.
	void claimed();

	/// The levels whose prizes wait, until the last message.
	std::set<int> ready;
	Model next;
};

} // namespace mirevale::activity
