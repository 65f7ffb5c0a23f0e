#pragma once

#include "engine/net/MessageReader.h"

#include <vector>

namespace mirevale::copy {

/// How the campaign stands.
struct CopyVo {
	void read(engine::MessageReader& message);

	/// The newest map that is open; 0 before the server has told.
	int last_map() const { return map_info.empty() ? 0 : map_info.back(); }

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

} // namespace mirevale::copy
