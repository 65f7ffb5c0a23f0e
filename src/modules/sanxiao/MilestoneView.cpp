#include "modules/sanxiao/MilestoneView.h"

#include "language/formatText.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/sanxiao/SanXiaoController.h"
#include "modules/sanxiao/SanXiaoEvents.h"
#include "modules/sanxiao/SanXiaoWords.h"

namespace mirevale::sanxiao {

MilestoneView::MilestoneView()
    : PopupView("sanXiao/huoshengjiangli.xml")
    , list(find<ScrollView>("list_view")) {
	listen(SANXIAO_MILESTONES, [this] {
		if (isShown()) refresh();
	});
}

void MilestoneView::onEnter() {
	PopupView::onEnter();
	SanXiaoController::getInstance().request57004();
}

void MilestoneView::refresh() {
	const auto& now = SanXiaoController::getInstance().model.jiangli;
	setText("txt_shengli", std::to_string(now.shenglishu));
	std::vector<bag::Prize> prizes;
	for (const auto& milestone : now.list)
		prizes.push_back(
		    {.title = formatText(SanXiaoWords["content8"], milestone.huoshengshu),
		     .goods = activity::ActivityUtils::getGoodsInfo(milestone.giftId),
		     .state = bag::prizeState(milestone.status, Milestone::Waiting, Milestone::Claimed),
		     .take = [score = milestone.huoshengshu] { SanXiaoController::getInstance().request57007(score); },
		     .note = formatText(SanXiaoWords["content3"], now.shenglishu, milestone.huoshengshu)});
	list.show(prizes);
}

} // namespace mirevale::sanxiao
