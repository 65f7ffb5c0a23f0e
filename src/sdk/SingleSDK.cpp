#include "sdk/SingleSDK.h"

#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/Services.h"
#include "launch/GameContrl.h"
#include "player/RoleController.h"
#include "sdk/GameLogin.h"
#include "sdk/PhoneBridge.h"
#include "sdk/Purchase.h"
#include "sdk/sdkUtils.h"
#include "ui/tell.h"

namespace mirevale::sdk {

using nlohmann::json;

void SingleSDK::setCallBack() {
	the<PhoneBridge>().setCallBack({{"login", [this](const json& report) { loggedIn(report); }},
	                                {"switch", [this](const json& report) { switched(report); }},
	                                // Only the game server says that a payment counts.
	                                {"charge", [](const json&) {}},
	                                {"logout", [this](const json& report) { loggedOut(report); }}});
}

void SingleSDK::login() { the<PhoneBridge>().call("gameLogin"); }
void SingleSDK::logout() { the<PhoneBridge>().call("logout"); }
void SingleSDK::switchAccount() { the<PhoneBridge>().call("switchAccount"); }

void SingleSDK::loggedIn(const json& report) {
	auto& cfg = the<ClientCfg>();
	if (!succeeded(report)) {
		cfg.sid.clear();
		return login();
	}
	cfg.uid = textOf(report, "uid");
	cfg.sid = textOf(report, "sid");
	cfg.cid = textOf(report, "cid");
	cfg.gid = textOf(report, "gid");
	cfg.uname = textOf(report, "uname");
	isLogin = true;
	if (!std::exchange(first_login, false)) the<SdkUtils>().connectGame();
}

void SingleSDK::switched(const json& report) {
	if (succeeded(report)) {
		the<GameContrl>().logout();
		the<ClientCfg>().sid.clear();
		isLogin = false;
	} else
		refuse("无法切换账号");
	login();
}

void SingleSDK::loggedOut(const json& report) {
	if (!succeeded(report)) return refuse("注销账号失败，请重试！");
	the<GameContrl>().logout();
	forget();
}

void SingleSDK::loginGame() {
	const auto& cfg = the<ClientCfg>();
	if (!isLogin || cfg.uid.empty() || cfg.sid.empty() || cfg.cid.empty()) {
		the<GameContrl>().logout();
		return login();
	}
	the<GameLogin>().logInByChannel(10101, {cfg.uid, cfg.sid, cfg.cid});
}

void SingleSDK::charge(int price, int id, int, int) {
	const auto* role = mainRole();
	if (!role) return;
	const auto& cfg = the<ClientCfg>();
	int channel = the<Edition>().channelId(), diamonds = price * diamondsPerYuan;
	bool month = id == monthCard;
	bool plainName = channel == 86 || channel == 78;
	the<PhoneBridge>().call(
	    "buy", {std::to_string(role->key.id), role->name, cfg.server_id, month && !plainName ? "月卡" : "钻石",
	            fmt::format("{}_{}_{}", role->name, cfg.server_name, productText(id, diamonds)),
	            month && channel != 78 ? 1 : diamonds, price * 100, std::to_string(id), the<Services>().payNotify()});
}

void SingleSDK::onChargeSuccess(std::string_view order) {
	the<PhoneBridge>().call("onChargeSuccess", json::array({order}));
}
void SingleSDK::loginRsp(std::string_view answer) { the<PhoneBridge>().call("onLoginRsp", json::array({answer})); }

void SingleSDK::uploadUserInfo(const UserReport& report) {
	the<PhoneBridge>().call("uploadUserInfo",
	                        {report.kind, report.server_id, report.server_name, report.role_id, report.role_name,
	                         report.level, report.vip_level, report.golds, report.guild_name});
}

} // namespace mirevale::sdk
