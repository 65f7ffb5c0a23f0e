#pragma once

#include "engine/net/MessageReader.h"

#include <algorithm>
#include <string>
#include <vector>

namespace mirevale::coinPool {

/// Somebody who has won coins from the pool.
struct WinnerVo {
	void read(engine::MessageReader& message) { std::tie(name, rewardCoin) = message.read<"si">(); }
	bool operator==(const WinnerVo&) const = default;
	std::string name;
	int rewardCoin = 0;
};

/// What a draw has brought: the rank of the prize, from 1, and an item with its count.
struct PrizeVo {
	void read(engine::MessageReader& message) { std::tie(rank_id, fall_id, fall_num) = message.read<"cii">(); }
	int rank_id = 0, fall_id = 0, fall_num = 0;
};

/// The coins in the pool and what one draw costs.
struct PoolVo {
	void read(engine::MessageReader& message) {
		std::tie(pool, price) = message.read<"Ii">();
		// The ranks of prizes, which no screen shows.
		message.list<"cc">();
		winners = message.list<WinnerVo>();
		std::ranges::stable_sort(winners, std::greater(), &WinnerVo::rewardCoin);
	}

	uint32_t pool = 0;
	int price = 0;
	/// The luckiest come first.
	std::vector<WinnerVo> winners;
};

} // namespace mirevale::coinPool
