#include "sdk/HalvoIOSSDK.h"

#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/utils.h"
#include "engine/base/Clock.h"
#include "launch/GameContrl.h"
#include "player/RoleController.h"
#include "sdk/GameLogin.h"
#include "sdk/PhoneBridge.h"
#include "sdk/Purchase.h"
#include "sdk/sdkUtils.h"
#include "ui/tell.h"

namespace mirevale::sdk {

using nlohmann::json;

namespace {

constexpr StoreProduct halvoProducts[] = {
    {6, "com.plox.6"}, {50, "com.plox.50"}, {128, "com.plox.128"}, {328, "com.plox.328"}, {648, "com.plox.648"}};
constexpr auto monthCardProduct = "com.plox.30";
constexpr int monthPrice = 30;

json roleFields(const RoleVo& role) {
	const auto& cfg = the<ClientCfg>();
	return {{"ROLENAME", role.name},         {"ROLEID", role.key.id},   {"SERVERID", role.key.server},
	        {"SERVERNAME", cfg.server_name}, {"ROLELEVEL", role.level}, {"VIPLEVEL", role.vip_level},
	        {"PRODUCTCOUNT", role.golds},    {"PRODUCTNAME", "钻石"},   {"ACCOUNTID", cfg.account_id}};
}

} // namespace

void HalvoIOSSDK::setCallBack() {
	the<PhoneBridge>().setCallBack({{"login", [this](const json& report) { loggedIn(report); }},
	                                {"logout",
	                                 [this](const json& report) {
		                                 if (!succeeded(report)) return refuse("注销失败！");
		                                 the<GameContrl>().logout();
		                                 forget();
	                                 }},
	                                {"charge", [](const json&) {}}});
}

void HalvoIOSSDK::login() { the<PhoneBridge>().call("login"); }

void HalvoIOSSDK::loggedIn(const json& report) {
	if (!succeeded(report)) return refuse("登录失败，请重试。");
	auto& cfg = the<ClientCfg>();
	cfg.account_id = textOf(report, 1);
	cfg.sid = textOf(report, 2);
	isLogin = true;
	if (!std::exchange(first_login, true)) the<SdkUtils>().connectGame();
}

void HalvoIOSSDK::loginGame() {
	const auto& cfg = the<ClientCfg>();
	const auto& channel = the<Edition>().MIREVALE_SDK_CHANNEL_ID;
	auto& game = the<GameLogin>();
	if (cfg.account_id.empty() || cfg.sid.empty() || channel.empty()) {
		the<GameContrl>().logout();
		return game.show();
	}
	game.logInByChannel(10125, {cfg.account_id, cfg.sid, channel});
}

void HalvoIOSSDK::logout() {
	the<GameContrl>().logout();
	the<PhoneBridge>().call("switchAccount");
	// The platform may have signed somebody in at once.
	the<GameContrl>().logout();
	forget();
	the<ClientCfg>().account_id.clear();
}

void HalvoIOSSDK::switchAccount() {
	the<GameContrl>().logout();
	the<PhoneBridge>().call("switchAccount");
	forget();
	the<GameLogin>().show();
}

void HalvoIOSSDK::charge(int price, int id, int type, int count) {
	const auto* role = mainRole();
	if (!role) return;
	log("charge: type {}", type);
	const auto& cfg = the<ClientCfg>();
	const auto& edition = the<Edition>();
	bool month = id == monthCard;
	if (month) price = monthPrice;
	// An amount of the player's own choice comes without its diamonds.
	if (count <= 0) count = price * diamondsPerYuan;
	std::string product = productText(id, count);
	json order{
	    {"currency_code", "RMB"},
	    {"orderId", fmt::format("{}_{}_{}", the<Clock>().seconds(), role->key.id, edition.MIREVALE_SDK_CHANNEL_ID)},
	    {"price", price * 100},
	    {"price_yuan", price},
	    {"product_id", id},
	    {"ext1", std::to_string(id)},
	    {"ext2", edition.MIREVALE_EXAMINE ? "999" : ""},
	    {"product_count", count},
	    {"product_name", product},
	    {"custom_info", month ? product : fmt::format("{}_{}_{}", role->name, cfg.server_name, product)},
	    {"rate", diamondsPerYuan},
	    {"notify_url", ""},
	    {"role_id", std::to_string(role->key.id)},
	    {"role_name", role->name},
	    {"zone_id", toNumber(cfg.server_id)},
	    {"server_name", cfg.server_name},
	    {"ACCOUNTID", cfg.account_id},
	};
	std::string storeProduct = month ? monthCardProduct : productFor(halvoProducts, price);
	if (!storeProduct.empty()) order["store_product_id"] = storeProduct;
	the<PhoneBridge>().call("charge", order);
}

void HalvoIOSSDK::uploadUserInfo(const UserReport& report) {
	const auto* role = mainRole();
	if (report.kind == UserReport::Chosen || !role) return;
	json fields = roleFields(*role);
	fields["EVENTTAG"] = report.kind == UserReport::Entered ? "LOGIN" : "ROLEUPDATE";
	the<PhoneBridge>().call("uploadUserData", fields);
}

void HalvoIOSSDK::uploadInfo(const StoreReport& report) {
	json fields = report;
	if (const auto* role = mainRole()) fields.update(roleFields(*role));
	the<PhoneBridge>().call("uploadUserData", fields);
}

} // namespace mirevale::sdk
