/*
 * Writes a log line in onEnter; the other three methods have empty bodies.
 */
#include "modules/login/LoginController.h"

namespace mirevale::login {

void LoginController::onEnter() { log("LoginController.onEnter is not there yet."); }
void LoginController::onExit() {}
void LoginController::createServerList() {}
void LoginController::logInAgain() {}

} // namespace mirevale::login
