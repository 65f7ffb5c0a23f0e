/*
 * Defines these methods with empty bodies, so calling them sends no request, opens no screen and
 * leaves the controller's fields as they are.
 */
#include "modules/fight/FightController.h"

namespace mirevale::fight {

void FightController::init() {}
void FightController::onEnter() {}
void FightController::onEnter(int, FightKind) {}
void FightController::onEnter(const std::string&, FightKind) {}
void FightController::setCopyById(int) {}
void FightController::readyToFight(int) {}
void FightController::openChat() {}
void FightController::openSettings() {}
void FightController::request20001() {}

} // namespace mirevale::fight
