#pragma once

#include "modules/games/matchThree/MatchThreeVo.h"
#include "modules/games/matchThree/matchThree_lang.h"
#include "pieces/PrizeSteps.h"
#include "ui/BaseController.h"

namespace mirevale::matchThree {

/// Knows what scores of the match-three game bring, so that a mark tells of prizes that can be taken.
class MatchThreeController : public BaseController {
public:
	MatchThreeController();

	Known<PrizeSteps> milestones{57004, matchThree_lang};
};

} // namespace mirevale::matchThree
