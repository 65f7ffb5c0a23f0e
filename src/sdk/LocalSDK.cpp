#include "sdk/LocalSDK.h"

#include "core/ClientCfg.h"
#include "core/Services.h"
#include "engine/base/Clock.h"
#include "engine/net/Http.h"
#include "launch/GameContrl.h"
#include "player/RoleController.h"
#include "sdk/GameLogin.h"
#include "sdk/sdkUtils.h"
#include "ui/tell.h"

namespace mirevale::sdk {

void LocalSDK::login() { the<SdkUtils>().connectGame(); }

void LocalSDK::loginGame() { the<GameLogin>().logIn(the<ClientCfg>().account_id); }

void LocalSDK::logout() { the<GameContrl>().logout(); }

void LocalSDK::charge(int price, int id, int, int) {
	log("charge {} {}", price, id);
	// Nobody pays here. The local server is told what a payment service would tell it; any other would refuse.
	const std::string& notify = the<Services>().payNotify();
	const auto* role = mainRole();
	if (!role || !notify.starts_with("http://127.0.0.1:")) return refuse("木有接口，充毛线！");
	const std::string order = fmt::format("local-{}-{}-{}", role->key.id, the<Clock>().seconds(), ++orders);
	the<Http>().post(notify,
	                 {{"order", order},
	                  {"role", std::to_string(role->key.id)},
	                  {"offer", std::to_string(id)},
	                  {"price", std::to_string(price)}},
	                 [](const HttpReply& reply) {
		                 if (!reply.ok()) refuse("支付失败");
	                 });
}

void LocalSDK::uploadUserInfo(const UserReport& report) {
	log("uploadUserInfo {} {} {} {} {} {} {} {} {}", report.kind, report.server_id, report.server_name, report.role_id,
	    report.role_name, report.level, report.vip_level, report.golds, report.guild_name);
}

} // namespace mirevale::sdk
