/*
 * Opens the view when the feature "teamFight" is announced; the number that comes with the
 * announcement plays no part.
 */
#include "modules/teamFight/TeamFightController.h"

#include "common/Features.h"
#include "modules/teamFight/TeamFightView.h"

namespace mirevale::teamFight {

TeamFightController::TeamFightController() {
	the<Features>().announce("teamFight", [this](int) { onEnter(); });
}

void TeamFightController::onEnter() { open<TeamFightView>(); }

} // namespace mirevale::teamFight
