#pragma once

#include "pieces/Chest.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

namespace mirevale::dailyTasks {

/// One of the day's tasks.
struct TaskVo {
	enum State { Unfinished, Claimable, Claimed };

	void read(engine::MessageReader& message);

	int id = 0;
	std::string name;
	int totalCount = 0, completedCount = 0;
	/// The activeness that it gives.
	int award = 0;
	State state = Unfinished;
	/// Item types and their counts.
	std::vector<std::pair<int, int>> goods_list;
};

/// The day's tasks and chests.
struct ActivenessVo {
	void read(engine::MessageReader& message);
	/// Whether something waits to be taken.
	bool hasNews() const;

	int ownAwardValue = 0;
	/// What can be taken comes first, what was taken last.
	std::vector<TaskVo> task_list;
	/// They open at so much activeness.
	std::vector<Chest> chests;
};

} // namespace mirevale::dailyTasks
