#include "modules/activenessAward/ActivenessAwardView.h"

#include "common/runTo.h"
#include "modules/activenessAward/ActivenessAwardController.h"
#include "modules/bag/ChestBar.h"

namespace mirevale::activenessAward {

ActivenessAwardView::ActivenessAwardView()
    : ScreenView("activenessAward/mainView.xml", {.tab = 1})
    , rows(find<ScrollView>("tasks"), [list = find("tasks")] { return make<ActivenessAwardItem>(list); },
           {.gap = {0, 8}, .pace = 0.05}) {
	shows(the<ActivenessAwardController>().today, [this](const ActivenessVo& now) { show(now); });
}

void ActivenessAwardView::onEnter() {
	find<ScrollView>("tasks")->scrollToStart();
	ScreenView::onEnter();
}

void ActivenessAwardView::show(const ActivenessVo& now) {
	std::vector<bag::ChestBar::Chest> chests;
	for (const auto& chest : now.awardVoList)
		chests.push_back({.threshold = chest.value,
		                  .state = bag::ChestBar::stateOf(chest.status, ChestVo::Ready, ChestVo::Opened),
		                  .goods = chest.awardID,
		                  .take = [value = chest.value] { the<ActivenessAwardController>().openChest(value); }});
	const int most = now.awardVoList.empty() ? 0 : now.awardVoList.back().value;
	find<bag::ChestBar>("chests")->show(now.ownAwardValue, std::move(chests));
	setText("activeness", fmt::format("{}/{}", now.ownAwardValue, most));

	auto countReady = [this] { return std::ranges::count(tasks, TaskVo::Claimable, &TaskVo::state); };
	const auto before = countReady();
	tasks = now.task_list;
	find("empty")->setVisible(tasks.empty());
	const bool isBuilt = rows.count() > 0 && rows.row(rows.count() - 1);
	rows.show(
	    tasks.size(), [this](ActivenessAwardItem& row, size_t i) { row.updateView(tasks[i]); }, isBuilt ? 0 : 1);
	// The new one stands above.
	if (countReady() > before) find<ScrollView>("tasks")->scrollToStart();
}

} // namespace mirevale::activenessAward
