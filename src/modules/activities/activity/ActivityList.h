#pragma once

#include "engine/net/MessageReader.h"
#include "pieces/HomeIcons.h"

#include <map>
#include <vector>

namespace mirevale::activity {

/// An activity of the hub.
struct ActivityEntry : ActivityState {
	int act_id = 0;
	/// The time of an activity that keeps its tab while it doesn't run.
	static constexpr int standby = -1;
};

/// Which activities run now.
struct ActivityList {
	void read(engine::MessageReader& message);
	bool runs(int type) const {
		auto found = all.find(type);
		return found != all.end() && found->second.act_time != 0;
	}

	/// All that the server has told of, by their types.
	std::map<int, ActivityState> all;
	/// Those with a tab in the hub, in its order.
	std::vector<ActivityEntry> tabs;
};

/// Whether something is doubled now.
struct DoubledVo {
	void read(engine::MessageReader& message) { std::tie(type, flag) = message.read<"cc">(); }
	int type = 0, flag = 0;
};

} // namespace mirevale::activity
