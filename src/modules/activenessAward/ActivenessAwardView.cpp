#include "modules/activenessAward/ActivenessAwardView.h"

#include "common/runTo.h"
#include "modules/activenessAward/ActivenessAwardController.h"
#include "modules/activenessAward/ActivenessEvents.h"
#include "modules/bag/ChestBar.h"

namespace mirevale::activenessAward {

ActivenessAwardView::ActivenessAwardView()
    : ScreenView("activenessAward/mainView.xml", {.tab = 1})
    , rows(find<ScrollView>("tasks"), [list = find("tasks")] { return make<ActivenessAwardItem>(list); },
           {.gap = {0, 8}, .pace = 0.05}) {
	listen(GlobalEventType::DAILY_TASK_DATA, [this](const ActivenessVo& model) {
		if (isShown()) updateAwardView(model);
	});
}

void ActivenessAwardView::onEnter() {
	ScreenView::onEnter();
	fresh = true;
	rows.show(0, nullptr);
	the<ActivenessAwardController>().getActiveData();
}

void ActivenessAwardView::updateAwardView(const ActivenessVo& model) {
	using State = bag::ChestBar::State;
	std::vector<bag::ChestBar::Chest> chests;
	for (const auto& chest : model.awardVoList)
		chests.push_back({.threshold = chest.value,
		                  .state = chest.status == ChestVo::Ready    ? State::Ready
		                           : chest.status == ChestVo::Opened ? State::Taken
		                                                             : State::Closed,
		                  .goods = chest.awardID,
		                  .take = [value = chest.value] { the<ActivenessAwardController>().getAward(value); }});
	const int most = model.awardVoList.empty() ? 0 : model.awardVoList.back().value;
	find<bag::ChestBar>("chests")->show(model.ownAwardValue, std::move(chests));
	setText("activeness", fmt::format("{}/{}", model.ownAwardValue, most));

	tasks = model.task_list;
	find("empty")->setVisible(tasks.empty());
	const bool claimable = !tasks.empty() && tasks.front().state == TaskVo::Claimable;
	const bool atOnce = !std::exchange(fresh, false);
	rows.show(
	    tasks.size(), [this](ActivenessAwardItem& row, size_t i) { row.updateView(tasks[i]); }, atOnce ? 0 : 1);
	if (claimable || !atOnce) find<ScrollView>("tasks")->scrollToStart();
}

} // namespace mirevale::activenessAward
