#pragma once

#include "core/TimeLeft.h"
#include "modules/daily/coinPool/coinPool_lang.h"
#include "ui/BaseController.h"

namespace mirevale::coinPool {

/// How long the pool is still open.
struct PoolTime {
	void read(engine::MessageReader& message) { left = message.read<"i">(); }
	TimeLeft left;
};

/// Calls players to the weekly pool of coins that all of them draw from.
class RewardController : public BaseController {
public:
	RewardController();

	Known<PoolTime> time{64002, coinPool_lang};

private:
	void onEnter();
	void follow(const PoolTime& now);
	/// The server has coins rain over everybody.
	void coinsRain();

	/// Whether the player has been called to the open pool.
	bool isOpen = false;
};

} // namespace mirevale::coinPool
