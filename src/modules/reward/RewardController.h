#pragma once

#include "base/BaseController.h"

#include <vector>

namespace mirevale::reward {

inline constexpr TextTable reward_lang{"reward_lang"};

/// Somebody who has won coins from the pool.
struct WinnerVo {
	std::string name;
	int rewardCoin = 0;
};

/// What a draw has brought: the rank of the prize, from 1, and an item with its count.
struct PrizeVo {
	int rank_id = 0, fall_id = 0, fall_num = 0;
};

/// The coins in the pool and what one draw costs.
struct PoolVo {
	void read(engine::MessageReader& message);

	uint32_t pool = 0;
	int price = 0;
	/// The luckiest come first.
	std::vector<WinnerVo> winners;
};

/// Leads the weekly pool of coins that all players draw from.
class RewardController : public Controller<RewardController> {
public:
	/// The level that it takes.
	static constexpr int openLevel = 70;

	RewardController();
	void onReconnect() override;

	/// The last that the server told.
	PoolVo model;
	/// How many seconds the pool was still open when the server told it last; 0 while it is closed.
	int Sign_id = 0;

	void onEnter();
	void request64000() { AskGame(64000); }
	void response64000();
	/// Draws once or ten times.
	void request64001(int count) { SendFmtToGame<"c">(64001, count); }
	void response64001();
	void request64002() { AskGame(64002); }
	void response64002();
	/// The server has coins rain over everybody.
	void response64003();

private:
	/// Whether the home screen has just asked for the first time.
	bool atLogin = false;
};

/// The server told how the pool stands.
inline constexpr EventId<> REWARD_POOL;

} // namespace mirevale::reward
