#include "modules/fight/FightController.h"

namespace mirevale::fight {

void FightController::onEnter() { log("FightController.onEnter is not there yet."); }
void FightController::onExit() { log("FightController.onExit is not there yet."); }

} // namespace mirevale::fight
