#include "modules/daily/dailyTasks/ActivenessAwardItem.h"

#include "engine/scene/Label.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/LoadingBar.h"
#include "modules/daily/dailyTasks/ActivenessAwardController.h"
#include "pieces/GoodsItem.h"
#include "ui/SecondTap.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/tell.h"

namespace mirevale::dailyTasks {

ActivenessAwardItem::ActivenessAwardItem(const Ref<Node>& list, bool newBrief)
    : panel(loadLayout("dailyTasks/item.xml"))
    , brief(newBrief) {
	fillWith(*this, panel);
	panel->find("shine")->run(forever(rotateBy(3, 180)));
	auto wire = [&](const char* button, auto action) {
		UITools::initButton(panel->find(button), [view = list.get(), action](Node& sender) {
			if (!view || UITools::isInScroll(*view, sender)) action();
		});
	};
	wire("goBtn", [this] { go(); });
	wire("getBtn", [this] { the<ActivenessAwardController>().claimTask(targetVo.id); });
}

void ActivenessAwardItem::updateView(const TaskVo& task) {
	// Who takes one prize after another taps on the same place.
	if (targetVo.state == TaskVo::Claimable && task.state == TaskVo::Unfinished)
		SecondTap::hasChanged(*panel->find("goBtn"));
	targetVo = task;
	panel->find<Label>("taskName")->setText(task.name);
	panel->find<Label>("award")->setText(fmt::format("活跃 +{}", task.award));
	panel->find<Label>("progress")
	    ->setText(formatText(dailyTasks_lang["progress"], task.completedCount, task.totalCount));
	panel->find<LoadingBar>("bar")->setPercent(100.0 * task.completedCount / std::max(1, task.totalCount));
	const bool open = task.state == TaskVo::Unfinished;
	panel->find("goBtn")->setVisible(open);
	for (const char* name : {"getBtn", "shine"})
		panel->find(name)->setVisible(!brief && task.state == TaskVo::Claimable);
	panel->find("doneSign")->setVisible(brief ? !open : task.state == TaskVo::Claimed);
	showGoods();
}

void ActivenessAwardItem::showGoods() {
	constexpr size_t most = 3;
	panel->find("rewards")->setVisible(!brief);
	for (size_t i = 0; i < most; ++i) {
		auto cell = panel->find<GoodsItem>(fmt::format("goods{}", i + 1));
		cell->setVisible(i < targetVo.goods_list.size());
		if (i >= targetVo.goods_list.size()) continue;
		auto [type, num] = targetVo.goods_list[i];
		cell->setBaseGoodsInfo({type, num});
	}
}

void ActivenessAwardItem::go() {
	if (targetVo.completedCount >= targetVo.totalCount) return refuse(dailyTasks_lang["done"]);
	ActivenessAwardController::goTo(targetVo.id);
}

} // namespace mirevale::dailyTasks
