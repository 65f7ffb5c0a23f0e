#include "modules/games/matchThree/MatchThreeController.h"

#include "modules/games/matchThree/MatchThreeView.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"

namespace mirevale::matchThree {

MatchThreeController::MatchThreeController() {
	the<Features>().announce("matchThree", [](int) { open<MatchThreeView>(); });
	listen(HOME_SEEN, [this] { milestones.ask(); });
	follows(milestones, [](const PrizeSteps& now) { the<Marks>().light("challenges.matchThree", now.ready() > 0); });
}

} // namespace mirevale::matchThree
