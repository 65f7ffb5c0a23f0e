#include "modules/daily/dailyTasks/ActivenessVo.h"

#include <algorithm>

namespace mirevale::dailyTasks {

namespace {
/// The place of a state in the list.
int order(TaskVo::State state) { return state == TaskVo::Claimable ? 0 : state == TaskVo::Unfinished ? 1 : 2; }
} // namespace

void TaskVo::read(engine::MessageReader& message) {
	int sign = 0;
	std::tie(id, name, totalCount, completedCount, award, sign) = message.read<"csCChc">();
	state = sign == Unfinished ? Unfinished : sign == Claimable ? Claimable : Claimed;
	for (auto [type, num] : message.list<"ii">()) goods_list.push_back({type, num});
}

void ActivenessVo::read(engine::MessageReader& message) {
	ownAwardValue = message.read<"i">();
	task_list = message.list<TaskVo>();
	chests = message.list<Chest>();
	std::ranges::stable_sort(task_list, {}, [](const TaskVo& task) { return order(task.state); });
}

bool ActivenessVo::hasNews() const {
	return std::ranges::find(task_list, TaskVo::Claimable, &TaskVo::state) != task_list.end() ||
	       std::ranges::find(chests, Chest::Ready, &Chest::state) != chests.end();
}

} // namespace mirevale::dailyTasks
