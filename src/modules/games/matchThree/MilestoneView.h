#pragma once

#include "language/formatText.h"
#include "modules/games/matchThree/MatchThreeController.h"
#include "modules/games/matchThree/MatchThreeVo.h"
#include "pieces/ActivityUtils.h"
#include "pieces/PrizeList.h"
#include "ui/PopupView.h"
#include "ui/tell.h"

namespace mirevale::matchThree {

/// The scores that bring a reward.
class MilestoneView : public PopupView {
public:
	MilestoneView()
	    : PopupView("matchThree/winPrizes.xml")
	    , list(find<ScrollView>("list_view")) {
		shows(the<MatchThreeController>().milestones, [this](const Milestones& now) { show(now); });
	}

private:
	void show(const Milestones& now) {
		setText("txt_shengli", std::to_string(now.shenglishu));
		std::vector<Prize> prizes;
		for (const auto& milestone : now.list)
			prizes.push_back({.title = formatText(matchThree_lang["content8"], milestone.huoshengshu),
			                  .goods = ActivityUtils::getGoodsInfo(milestone.giftId),
			                  .state = prizeState(milestone.status, Milestone::Waiting, Milestone::Claimed),
			                  .take =
			                      [score = milestone.huoshengshu] {
				                      the<MatchThreeController>().milestones.order(
				                          {.message = MessageWriter(57007).write<"i">(score),
				                           .done = [] { tell(matchThree_lang.result(1)); }});
			                      },
			                  .note = formatText(matchThree_lang["content3"], now.shenglishu, milestone.huoshengshu)});
		list.show(prizes);
	}

	PrizeList list;
};

} // namespace mirevale::matchThree
