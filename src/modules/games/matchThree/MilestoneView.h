#pragma once

#include "modules/games/matchThree/MatchThreeController.h"
#include "pieces/PrizeStepsView.h"
#include "ui/tell.h"

namespace mirevale::matchThree {

/// The scores that bring a reward.
class MilestoneView : public PrizeStepsView {
public:
	MilestoneView()
	    : PrizeStepsView("matchThree/winPrizes.xml", the<MatchThreeController>().milestones,
	                     matchThree_lang["content8"], [](int score) {
		                     the<MatchThreeController>().milestones.order(
		                         {.message = MessageWriter(57007).write<"i">(score),
		                          .done = [] { tell(matchThree_lang.result(1)); }});
	                     }) {}
};

} // namespace mirevale::matchThree
