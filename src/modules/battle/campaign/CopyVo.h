#pragma once

#include "engine/net/MessageReader.h"

#include <vector>

namespace mirevale::campaign {

/// How the campaign stands.
struct CopyVo {
	void read(engine::MessageReader& message);

	/// The newest map that is open.
	int last_map() const { return map_info.back(); }

	/// Maps that are open, and maps that are still to be opened.
	int open_num = 0, lock_num = 0;
	/// Boss fights left today, for all maps together.
	int fight_num = 0;
	/// The map where the idle battle runs.
	int current_map = 0;
	/// The maps that are open, the newest last. Only such as the game's data knows.
	std::vector<int> map_info;
	/// Seconds for each idle battle there.
	int use_time = 0;
};

/// What one more boss fight costs in diamonds, and how many a player of this VIP level can still buy today.
struct TryPriceVo {
	int price = 0, vip = 0, left = 0;

	void read(engine::MessageReader& message) {
		int unused;
		std::tie(unused, price, vip, left) = message.read<"chcc">();
	}
};

} // namespace mirevale::campaign
