#include "sdk/AppStore.h"

#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/Services.h"
#include "core/info.h"
#include "core/utils.h"
#include "engine/base/Clock.h"
#include "engine/net/Digest.h"
#include "launch/GameContrl.h"
#include "player/RoleController.h"
#include "sdk/AccountEvents.h"
#include "sdk/GameLogin.h"
#include "sdk/PhoneBridge.h"
#include "sdk/Purchase.h"
#include "sdk/StoreOrder.h"
#include "sdk/sdkUtils.h"
#include "ui/tell.h"

namespace mirevale::sdk {

using nlohmann::json;

/// Fields are named in their order. In a sign, e stands before what is encoded there and q before what is put in quotes
/// first.
struct AppStore::Operation {
	const char *host, *path, *fields, *sign;
};

namespace {

constexpr StoreProduct products[] = {{6, "com.mv.charge2"},   {30, "com.mv.charge7"},  {98, "com.mv.charge3"},
                                     {198, "com.mv.charge4"}, {328, "com.mv.charge5"}, {648, "com.mv.charge6"}};

std::string hashed(const std::string& password) { return md5(password + md5(password)); }

std::string deviceRecord() {
	const auto& device = the<DeviceInfo>();
	return json{{"device_id", fmt::format("{}###{}###{}###{}", device.advertisingId, device.identifier,
	                                      device.systemName, the<Info>().device_id)},
	            {"svc_channel", "appstore"}}
	    .dump();
}

} // namespace

AppStore::AppStore()
    : notices(
          "appstore_order_info", [](const std::string& answer) { return answer == "success"; }, 1) {}

// ---- Accounts ----

void AppStore::ask(const Operation& operation, std::map<std::string, std::string> values,
                   std::function<void(const json&)> done) {
	const auto& services = the<Services>();
	values.insert({{"extra_data", deviceRecord()},
	               {"time", std::to_string(the<Clock>().seconds())},
	               {"svc_app_id", services.text("/store/appId")},
	               {"svc_channel", "appstore"}});
	HttpFields body, signedFields;
	for (const auto& name : Split(operation.fields, " ")) body.emplace_back(name, values[name]);
	if (*operation.sign) {
		values["svc_sign"] = Services::secretFrom("MIREVALE_ACCOUNT_KEY");
		values["pay_sign"] = Services::secretFrom("MIREVALE_PAY_KEY");
		for (const auto& entry : Split(operation.sign, " ")) {
			auto parts = Split(entry, ":");
			std::string value = values[parts.back()];
			if (parts.front() == "qe") value = toQuot(value);
			signedFields.emplace_back(parts.back(), parts.size() > 1 ? urlencode(value) : value);
		}
		body.emplace_back("sign", md5(joined(signedFields)));
	}
	the<Http>().post(services.text(operation.host) + operation.path, body,
	                 [done = std::move(done)](const auto& answer) {
		                 auto reply = ServiceReply::read(answer);
		                 if (!reply) return log("The service gave no answer: {} {}", answer.status, answer.error);
		                 if (!reply->good) return refuse(reply->msg);
		                 done(reply->content);
	                 });
}

void AppStore::getTicket() {
	constexpr Operation authorise{"/store/account", "/oauth/authorize", "user_name password svc_app_id svc_channel",
	                              ""};
	const auto& cfg = the<ClientCfg>();
	ask(authorise, {{"user_name", cfg.AccountName}, {"password", hashed(cfg.PassWord)}}, [this](const json& content) {
		the<ClientCfg>().sid = content.is_string() ? content.get<std::string>() : content.dump();
		isLogin = true;
		the<GameLogin>().show();
	});
}

void AppStore::registerAccount() {
	constexpr Operation registration{"/store/account", "/user/userRegV2",
	                                 "user_name password extra_data time svc_app_id svc_channel",
	                                 "qe:extra_data e:svc_app_id e:svc_channel e:svc_sign password e:time user_name"};
	const auto& cfg = the<ClientCfg>();
	ask(registration, {{"user_name", cfg.AccountName}, {"password", hashed(cfg.PassWord)}},
	    [](const json&) { fire(AccountEvents::REGISTER_SUCCESS); });
}

void AppStore::oneKeyReg() {
	constexpr Operation quick{"/store/account", "/user/quickRegV2", "reg_type extra_data time svc_app_id svc_channel",
	                          "qe:extra_data e:svc_app_id e:svc_channel e:svc_sign e:time"};
	ask(quick, {{"reg_type", "4"}}, [](const json& content) {
		auto made = Split(content.is_string() ? content.get<std::string>() : "", "|");
		if (made.size() < 2) return;
		the<ClientCfg>().AccountName = made[0];
		the<ClientCfg>().PassWord = made[1];
		fire(AccountEvents::ONEKEY_REGISTER);
	});
}

void AppStore::resetPsd(const std::string& account, const std::string& oldPassword, const std::string& newPassword) {
	constexpr Operation change{"/store/account", "/user/userChangePwd", "user_name cur_password new_password", ""};
	ask(change, {{"user_name", account}, {"cur_password", hashed(oldPassword)}, {"new_password", hashed(newPassword)}},
	    [newPassword](const json&) {
		    tell("修改密码成功");
		    the<ClientCfg>().PassWord = newPassword;
		    fire(AccountEvents::CHANGE_PSD);
	    });
}

void AppStore::getCheckCode(const std::string& phone, const std::string& kind) {
	constexpr Operation code{"/store/account", "/user/sendCode", "tel_num type svc_app_id time",
	                         "svc_app_id tel_num type e:svc_sign e:time"};
	ask(code, {{"tel_num", phone}, {"type", kind}}, [](const json&) { tell("获取成功，请查收短信"); });
}

void AppStore::bindTel(const std::string& phone, const std::string& account, const std::string& code) {
	constexpr Operation bind{"/store/account", "/user/bindTel", "tel_num user_name code", ""};
	ask(bind, {{"tel_num", phone}, {"user_name", account}, {"code", code}}, [](const json&) {
		tell("绑定手机成功");
		fire(AccountEvents::BIND_SUCCESS);
	});
}

void AppStore::getPassword(const std::string& phone, const std::string& newPassword, const std::string& code) {
	constexpr Operation change{"/store/account", "/user/changeUserInfo", "tel_num password code svc_app_id time",
	                           "code svc_app_id tel_num password e:svc_sign e:time"};
	ask(change, {{"tel_num", phone}, {"password", hashed(newPassword)}, {"code", code}}, [newPassword](const json&) {
		tell("重置密码成功");
		the<ClientCfg>().PassWord = newPassword;
		fire(AccountEvents::CHANGE_PSD);
	});
}

// ---- The game's login ----

void AppStore::login() {
	if (!std::exchange(first_login, false)) the<SdkUtils>().connectGame();
}

void AppStore::loginGame() {
	const auto& cfg = the<ClientCfg>();
	const auto& channel = the<Edition>().MIREVALE_SDK_CHANNEL_ID;
	auto& game = the<GameLogin>();
	if (cfg.AccountName.empty() || cfg.sid.empty() || channel.empty()) return game.show();
	game.logInByChannel(10100, {cfg.sid, channel});
}

void AppStore::logout() {
	the<GameContrl>().logout();
	forget();
	the<GameLogin>().show();
}

// ---- Purchases ----

void AppStore::setCallBack() {
	the<PhoneBridge>().setCallBack({{"charge", [this](const json& report) { sold(report); }}});
}

void AppStore::charge(int price, int id, int type, int) {
	constexpr Operation place{"/store/payment", "/pay/orderApi",
	                          "order_data extra_data time channel_id game_id user_id",
	                          "channel_id extra_data game_id order_data e:pay_sign time user_id"};
	const auto* role = mainRole();
	if (!role) return;
	if (charge_flag) return refuse("订单充值中，请稍后");
	if (!notices.roomForAnother()) return refuse("您有未完成的订单，请稍后再充值");
	const auto& services = the<Services>();
	json placed = storeOrder(*role, price, id, services.text("/store/callback"));
	ask(place,
	    {{"order_data", placed.dump()},
	     {"channel_id", "2050"},
	     {"game_id", services.text("/store/gameId")},
	     {"user_id", the<ClientCfg>().account_id}},
	    [=, this](const json& content) {
		    // The player may have pressed twice before this answer.
		    if (charge_flag) return refuse("订单充值中，请稍后");
		    order = placed;
		    json told = content.is_string() ? json::parse(content.get<std::string>(), nullptr, false) : content;
		    order_sn = textOf(told, "order_sn");
		    notify_url = textOf(told, "notify_url");
		    log("order {} for {}", order_sn, notify_url);
		    if (the<Edition>().MIREVALE_SDK_TYPE == "appstore") upload(purchaseReport("ONCHARGEREQUEST"));
		    buy(price, type);
	    });
}

void AppStore::buy(int price, int type) {
	std::string product = type == monthCardType ? "com.mv.charge1" : productFor(products, price);
	charge_flag = true;
	the<PhoneBridge>().call("charge", {{"pro_info", product}});
}

void AppStore::sold(const json& report) {
	charge_flag = false;
	std::string receipt = textOf(report, 0);
	if (receipt.empty() || receipt == "fail") return;
	std::string key = Services::secretFrom("MIREVALE_PAY_KEY");
	notices.send(notify_url, paymentNotice(order, order_sn, receipt, key), [this, sn = order_sn] {
		if (the<Edition>().MIREVALE_SDK_TYPE == "appstore")
			upload({{"ACTIONTYPE", "ONCHARGESUCCESS"}, {"EVENTTAG", "PAY"}, {"ORDERID", sn}});
	});
}

json AppStore::purchaseReport(const char* action) const {
	return {{"PLAYERNAME", order["user_name_in_game"]},
	        {"SERVERID", order["server_id"]},
	        {"PRODUCTNUMBER", order["product_count"]},
	        {"ROLEID", order["uid_in_game"]},
	        {"ACTIONTYPE", action},
	        {"EVENTTAG", "PAY"},
	        {"ORDERID", order_sn},
	        {"PAYMENTMETHOD", "unknown"},
	        {"PRODUCTNAME", order["product_name"]},
	        {"REALMONEY", order["pay_money"]},
	        {"PRODUCT_NAME", order["product_name"]},
	        {"USERID", the<ClientCfg>().account_id}};
}

void AppStore::upload(const json& data) {
	const auto& device = the<DeviceInfo>();
	const auto& services = the<Services>();
	json report{{"DATA", data},
	            {"DEVICEINFO",
	             {{"SCREENSIZE", device.screenSize},
	              {"DEVICEID", fmt::format("{}###{}###{}", device.advertisingId, device.identifier, device.udid)},
	              {"CHANNEL", the<Edition>().MIREVALE_SDK_TYPE},
	              {"LOCATION", ""},
	              {"TIME", the<Clock>().seconds()},
	              {"NETWORKSTATUS", "undefine"},
	              {"DEVICENAME", device.systemName},
	              {"IMSI", device.udid},
	              {"APPID", services.text("/store/appId")},
	              {"IPADDRESS", device.ip},
	              {"SYSTEMVERSION", device.systemVersion}}}};
	log("report: {}", textOf(data, "ACTIONTYPE"));
	the<Http>().post(services.text("/store/data") + "/data/getTjData", {{"tj_data", report.dump()}},
	                 [](const auto&) {});
}

} // namespace mirevale::sdk
