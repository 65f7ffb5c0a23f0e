#include "sdk/LocalSDK.h"

#include "common/Message.h"
#include "core/ClientCfg.h"
#include "core/GameContrl.h"
#include "modules/login/LoginController.h"
#include "sdk/sdkUtils.h"

namespace mirevale::sdk {

void LocalSDK::login() { the<SdkUtils>().connectGame(); }

void LocalSDK::loginGame() { login::LoginController::getInstance().request10000(the<ClientCfg>().account_id); }

void LocalSDK::logout() { the<GameContrl>().logout(); }

void LocalSDK::charge(int price, int id, int, int) {
	Message::getInstance().showMsg("木有接口，充毛线！");
	log("charge {} {}", price, id);
}

void LocalSDK::uploadUserInfo(const UserReport& report) {
	log("uploadUserInfo {} {} {} {} {} {} {} {} {}", report.kind, report.server_id, report.server_name, report.role_id,
	    report.role_name, report.level, report.vip_level, report.golds, report.guild_name);
}

} // namespace mirevale::sdk
