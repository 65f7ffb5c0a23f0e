#include "modules/games/matchThree/MatchThreeController.h"

#include "modules/challenges/challenges/TeamFightEvents.h"
#include "modules/games/matchThree/MatchThreeView.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"

namespace mirevale::matchThree {

MatchThreeController::MatchThreeController() {
	the<Features>().announce("matchThree", [](int) { open<MatchThreeView>(); });
	listen(challenges::CHALLENGES_OPENED, [this] { milestones.ask(); });
	follows(milestones, [](const PrizeSteps& now) { the<Marks>().light("sanxiao_prize", now.ready() > 0); });
}

} // namespace mirevale::matchThree
