/*
 * Passes the steps of the login state on: entering shows the start screen, running logs in,
 * finishing starts the game state.
 */
#include "modules/start/login/LoginState.h"

#include "launch/GameContrl.h"
#include "modules/start/login/LoginController.h"
#include "sdk/sdkUtils.h"

namespace mirevale::login {

void LoginState::onEnter() { the<LoginController>().onEnter(); }
void LoginState::onRun() { the<sdk::SdkUtils>().sdk().loginGame(); }
void LoginState::onFinish() { the<GameContrl>().createState(StateType::Game); }

} // namespace mirevale::login
