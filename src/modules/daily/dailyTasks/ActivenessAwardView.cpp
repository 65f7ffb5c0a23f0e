#include "modules/daily/dailyTasks/ActivenessAwardView.h"

#include "modules/daily/dailyTasks/ActivenessAwardController.h"
#include "pieces/ChestBar.h"

namespace mirevale::dailyTasks {

ActivenessAwardView::ActivenessAwardView()
    : ScreenView("dailyTasks/mainView.xml", {.tab = 1})
    , rows(find<ScrollView>("tasks"), [list = find("tasks")] { return make<ActivenessAwardItem>(list); },
           {.gap = {0, 8}, .pace = 0.05}) {
	shows(the<ActivenessAwardController>().today, [this](const ActivenessVo& now) { show(now); });
}

void ActivenessAwardView::onEnter() {
	find<ScrollView>("tasks")->scrollToStart();
	ScreenView::onEnter();
}

void ActivenessAwardView::show(const ActivenessVo& now) {
	find<ChestBar>("chests")->show(now.ownAwardValue, now.chests, [](const Chest& chest) {
		the<ActivenessAwardController>().openChest(chest.threshold);
	});
	int most = 0;
	for (const Chest& chest : now.chests) most = std::max(most, chest.threshold);
	setText("activeness", fmt::format("{}/{}", now.ownAwardValue, most));

	auto countReady = [this] { return std::ranges::count(tasks, TaskVo::Claimable, &TaskVo::state); };
	const auto before = countReady();
	tasks = now.task_list;
	const bool isBuilt = rows.count() > 0 && rows.row(rows.count() - 1);
	rows.show(
	    tasks.size(), [this](ActivenessAwardItem& row, size_t i) { row.updateView(tasks[i]); }, isBuilt ? 0 : 1);
	// The new one stands above.
	if (countReady() > before) find<ScrollView>("tasks")->scrollToStart();
}

} // namespace mirevale::dailyTasks
