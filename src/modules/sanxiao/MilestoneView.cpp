/*
 * Turns the milestones that the controller knows into a list of prizes, built anew from the whole
 * record each time. Taking a prize orders 57007 with that milestone's score, not with its gift or
 * its place in the list.
 */
#include "modules/sanxiao/MilestoneView.h"

#include "common/tell.h"
#include "language/formatText.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/sanxiao/SanXiaoController.h"

namespace mirevale::sanxiao {

MilestoneView::MilestoneView()
    : PopupView("sanXiao/huoshengjiangli.xml")
    , list(find<ScrollView>("list_view")) {
	shows(the<SanXiaoController>().milestones, [this](const Milestones& now) { show(now); });
}

void MilestoneView::show(const Milestones& now) {
	setText("txt_shengli", std::to_string(now.shenglishu));
	std::vector<bag::Prize> prizes;
	for (const auto& milestone : now.list)
		prizes.push_back({.title = formatText(SanXiaoWords["content8"], milestone.huoshengshu),
		                  .goods = activity::ActivityUtils::getGoodsInfo(milestone.giftId),
		                  .state = bag::prizeState(milestone.status, Milestone::Waiting, Milestone::Claimed),
		                  .take =
		                      [score = milestone.huoshengshu] {
			                      // The score is copied because the milestone belongs to a record
			                      // that may be replaced before the tap. The message is built only
			                      // at the tap, and done tells the text for result 1.
			                      the<SanXiaoController>().milestones.order(
			                          {.message = MessageWriter(57007).write<"i">(score),
			                           .done = [] { tell(SanXiaoWords.result(1)); }});
		                      },
		                  .note = formatText(SanXiaoWords["content3"], now.shenglishu, milestone.huoshengshu)});
	list.show(prizes);
}

} // namespace mirevale::sanxiao
