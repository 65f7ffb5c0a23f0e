/*
 * Leads through the login: entering hands over to LoginController, running starts the platform's
 * login, and finishing creates the game state.
 */
#include "modules/login/LoginState.h"

#include "core/GameContrl.h"
#include "modules/login/LoginController.h"
#include "sdk/sdkUtils.h"

namespace mirevale::login {

void LoginState::onEnter() { LoginController::getInstance().onEnter(); }
void LoginState::onRun() { the<sdk::SdkUtils>().sdk().loginGame(); }
void LoginState::onFinish() { the<GameContrl>().createState(StateType::Game); }

} // namespace mirevale::login
