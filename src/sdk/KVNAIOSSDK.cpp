#include "sdk/KVNAIOSSDK.h"

#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/Services.h"
#include "core/utils.h"
#include "core/version.h"
#include "engine/base/Clock.h"
#include "engine/net/Digest.h"
#include "launch/GameContrl.h"
#include "player/RoleController.h"
#include "sdk/GameLogin.h"
#include "sdk/PhoneBridge.h"
#include "sdk/Purchase.h"
#include "sdk/StoreOrder.h"
#include "sdk/sdkUtils.h"
#include "ui/tell.h"

namespace mirevale::sdk {

using nlohmann::json;

namespace {

constexpr StoreProduct kvnaProducts[] = {{6, "com.pellar.tsko.06"},    {30, "com.pellar.tsko.30"},
                                         {50, "com.pellar.tsko.50"},   {128, "com.pellar.tsko.128"},
                                         {328, "com.pellar.tsko.328"}, {648, "com.pellar.tsko.648"}};
constexpr int monthCardPrice = 30;
/// Each edition has a login message of its own.
constexpr std::pair<int, int> loginMessages[] = {{1, 10161}, {2051, 10162}, {2052, 10163}, {2053, 10164}};

/// Whether this edition tells the platform of its orders.
bool reportsOrders() {
	int edition = the<Edition>().MIREVALE_IS_SPECIAL;
	return (edition >= 2051 && edition <= 2053) || (edition == 1 && version::game_version == std::string_view("1.0.1"));
}

std::string appId() {
	const auto& services = the<Services>();
	std::string own = services.text(fmt::format("/kvna/appId{}", the<Edition>().MIREVALE_IS_SPECIAL));
	return own.empty() ? services.text("/kvna/appId") : own;
}

std::string paymentAddress(const char* page) {
	const char* host = the<Edition>().MIREVALE_EXAMINE ? "/kvna/paymentReview" : "/kvna/payment";
	return the<Services>().text(host) + "/lib/rizivi/rizivi_ios/" + page;
}

void call(const char* method, const json& values = json::object()) { the<PhoneBridge>().call(method, values); }

} // namespace

KVNAIOSSDK::KVNAIOSSDK()
    : notices(
          "KVNAIOSSDK_order_info", [](const std::string& answer) { return answer.find("success") != answer.npos; }, 5) {
	first_login = true;
}

void KVNAIOSSDK::setCallBack() {
	the<PhoneBridge>().setCallBack({{"login", [this](const json& report) { loggedIn(report); }},
	                                {"logout", [this](const json& report) { loggedOut(report); }},
	                                {"charge", [this](const json& report) { sold(report); }}});
}

void KVNAIOSSDK::login() { call("login"); }
void KVNAIOSSDK::logout() { call("switchAccount"); }
void KVNAIOSSDK::showCenter() { call("showCenter"); }

void KVNAIOSSDK::loggedIn(const json& report) {
	if (!succeeded(report)) return refuse("登录失败，请重新登录！");
	startTime = the<Clock>().steady();
	the<ClientCfg>().uid = textOf(report, 1);
	the<ClientCfg>().sid = textOf(report, 2);
	isLogin = true;
	if (!std::exchange(first_login, true)) the<SdkUtils>().connectGame();
}

void KVNAIOSSDK::loginGame() {
	const auto& cfg = the<ClientCfg>();
	const auto& edition = the<Edition>();
	auto& game = the<GameLogin>();
	if (cfg.sid.empty() || edition.MIREVALE_SDK_CHANNEL_ID.empty()) return game.show();
	for (auto [special, message] : loginMessages)
		if (special == edition.MIREVALE_IS_SPECIAL)
			game.logInByChannel(message, {cfg.uid, cfg.sid, edition.MIREVALE_SDK_CHANNEL_ID});
}

void KVNAIOSSDK::loggedOut(const json& report) {
	if (!succeeded(report)) return refuse("注销账号失败，请重试！");
	auto& cfg = the<ClientCfg>();
	if (const auto* role = mainRole())
		call("onLogoutSuccess",
		     {{"server_id", cfg.server_id},
		      {"server_name", cfg.server_name},
		      {"role_name", role->name},
		      {"role_lv", role->level},
		      {"role_id", std::to_string(role->key.id)},
		      {"role_sex", role->job},
		      {"role_vip_lv", role->vip_level},
		      {"role_vip_exp", role->vip_exp},
		      {"role_fight_power", role->fight_num},
		      {"role_coins", role->coins},
		      {"role_golds", role->golds},
		      {"role_online_time", startTime > 0 ? static_cast<int64_t>(the<Clock>().steady() - startTime) : 0}});
	the<GameContrl>().logout();
	cfg.sid.clear();
	cfg.uid.clear();
	isLogin = false;
}

void KVNAIOSSDK::charge(int price, int id, int type, int percent) {
	const auto* role = mainRole();
	if (!role) return;
	if (charge_flag) return refuse("订单充值中，请稍后");
	if (!notices.roomForAnother()) return refuse("您有未完成的订单，请稍后再充值");
	const auto& services = the<Services>();
	json placed = storeOrder(*role, price, id, services.text("/kvna/callback"));
	placed["money"] = price * 100;
	placed["amount"] = price * diamondsPerYuan;
	json device;
	for (auto field : {"android_sdk_level", "android_version", "device_id", "imei", "ip_addr", "sdk_version"})
		device[field] = "";
	std::string time = std::to_string(the<Clock>().seconds()), account = the<ClientCfg>().account_id;
	std::string game = services.text("/kvna/gameId");
	std::string sign = joined({{"channel_id", "2050"},
	                           {"game_id", game},
	                           {"pay_sign", urlencode(Services::secretFrom("MIREVALE_PAY_KEY"))},
	                           {"time", time},
	                           {"user_id", account}});
	std::string address = paymentAddress("PayController.php") + "?" +
	                      urlEncode({{"order_data", placed.dump()},
	                                 {"extra_data", device.dump()},
	                                 {"time", time},
	                                 {"channel_id", "2050"},
	                                 {"game_id", game},
	                                 {"user_id", account},
	                                 {"pay_sign", md5(sign)},
	                                 {"app_id", appId()}});
	the<Http>().get(address, [=, this](const HttpReply& answer) {
		auto reply = ServiceReply::read(answer);
		if (!reply) return;
		if (!reply->good) return refuse(reply->msg);
		// The player may have pressed twice before this answer.
		if (charge_flag) return refuse("订单充值中，请稍后");
		order = placed;
		order_sn = textOf(reply->content, "order_sn");
		buy(price, type, percent);
	});
}

void KVNAIOSSDK::buy(int price, int type, int percent) {
	bool month = type == monthCardType;
	std::string product = productFor(kvnaProducts, month ? monthCardPrice : price);
	charge_flag = true;
	call("charge", {{"pro_info", product}});
	if (!reportsOrders()) return;
	int amount = order["amount"];
	call("onPlaceOrder", {{"account_id", the<ClientCfg>().account_id},
	                      {"role_id", order["uid_in_game"]},
	                      {"role_name", order["user_name_in_game"]},
	                      {"product_id", product},
	                      {"real_money", order["money"]},
	                      {"order_id", order_sn},
	                      {"product_name", order["product_name"]},
	                      {"server_id", order["server_id"]},
	                      {"product_number", month ? 1 : amount},
	                      {"extra_amount", month ? 0 : std::max(0, percent - 100) * amount / 100}});
}

void KVNAIOSSDK::sold(const json& report) {
	charge_flag = false;
	std::string receipt = textOf(report, 0);
	if (receipt.empty() || receipt == "fail") return;
	std::string key = Services::secretFrom("MIREVALE_NOTIFY_KEY");
	notices.send(paymentAddress("PayFinish.php"), paymentNotice(order, order_sn, receipt, key));
	if (reportsOrders()) call("onPaySuccess", {{"order_id", order_sn}});
}

void KVNAIOSSDK::uploadUserInfo(const UserReport& report) {
	json fields{{"server_id", report.server_id},
	            {"server_name", report.server_name},
	            {"account_id", the<ClientCfg>().account_id}};
	const auto* role = mainRole();
	if (report.kind != UserReport::Chosen) {
		if (role)
			fields.update({{"role_sex", role->job},
			               {"role_vip_lv", role->vip_level},
			               {"role_vip_exp", role->vip_exp},
			               {"role_fight_power", role->fight_num},
			               {"role_coins", role->coins},
			               {"role_golds", role->golds}});
		fields.update({{"role_id", report.role_id}, {"role_name", report.role_name}, {"role_lv", report.level}});
	}
	call(report.kind == UserReport::Entered  ? "uploadEnterGame"
	     : report.kind == UserReport::Chosen ? "uploadServerInfo"
	                                         : "uploadLevelup",
	     fields);
}

} // namespace mirevale::sdk
