/*
 * Announces the feature that opens the game's view, asks for the milestones once the challenges
 * open, and lights the prize mark while waiting() is above 0.
 */
#include "modules/sanxiao/SanXiaoController.h"

#include "base/ModulesManager.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "modules/sanxiao/SanXiaoView.h"
#include "modules/teamFight/TeamFightEvents.h"

namespace mirevale::sanxiao {

SanXiaoController::SanXiaoController() {
	the<Features>().announce("sanxiao", [](int) { open<SanXiaoView>(); });
	listen(teamFight::CHALLENGES_OPENED, [this] { milestones.ask(); });
	follows(milestones, [](const Milestones& now) { the<Marks>().light("sanxiao_prize", now.waiting() > 0); });
}

} // namespace mirevale::sanxiao
