#pragma once

#include "base/BaseController.h"

namespace mirevale::fund {

/// What the player has in the daily fund.
struct FundState {
	enum { Waiting = 1, Ready, Empty };
	int leave_time = 0; ///< Seconds until it can be collected.
	int get_state = 0;  ///< Anything else than the three leaves the screen as it is.
	int coin = 0;       ///< What an investment takes.
	int last_coin = 0;  ///< What was invested,
	int count = 0;      ///< and how many times it comes back.

	int64_t payout() const { return int64_t{last_coin} * count; }
};

/// Somebody's luck with the fund.
struct FundRecord {
	std::string name;
	int count = 0;
	void read(engine::MessageReader& message) { std::tie(name, count) = message.read<"sh">(); }
};

/// Puts coins into the daily fund, and collects some times as many later.
class FundController : public Controller<FundController> {
public:
	FundController();
	void onReconnect() override { isRotate = false; }

	void onEnter();
	void request64300() { AskGame(64300); }
	void request64301() { AskGame(64301); }
	void request64302() { SendFmtToGame(64302); }
	void request64303() { SendFmtToGame(64303); }

	FundState state;
	std::vector<FundRecord> records;

private:
	void response64300();
	void response64301();
	void response64302();
	void response64303();

	/// Whether the roller turns to a new count, which the next state leaves alone.
	bool isRotate = false;
};

/// Who invested lately; the fund's state, and whether the roller has to show it; the count to which the roller turns;
/// the coins were collected.
inline constexpr EventId<> FUND_RECORDS;
inline constexpr EventId<bool> FUND_STATE;
inline constexpr EventId<int> FUND_TURNS;
inline constexpr EventId<> FUND_PAID;

} // namespace mirevale::fund
