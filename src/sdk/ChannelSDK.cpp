#include "sdk/ChannelSDK.h"

#include "core/Edition.h"
#include "core/utils.h"
#include "engine/base/Clock.h"
#include "launch/GameContrl.h"
#include "player/RoleController.h"
#include "sdk/ChannelRules.h"
#include "sdk/GameLogin.h"
#include "sdk/PhoneBridge.h"
#include "sdk/Purchase.h"
#include "sdk/sdkUtils.h"
#include "ui/tell.h"

#include <fmt/args.h>
#include <stdexcept>

namespace mirevale::sdk {

using nlohmann::json;
using LogOut = ChannelRules::LogOut;
using Paid = ChannelRules::Paid;

namespace {

const ChannelRules& rulesOf(std::string_view name) {
	for (const auto& rules : channelRules())
		if (rules.name == name) return rules;
	throw std::invalid_argument(fmt::format("There is no channel {}", name));
}

} // namespace

ChannelSDK::ChannelSDK(std::string_view name)
    : rules(rulesOf(name)) {}

std::string_view ChannelSDK::name() const { return rules.name; }

void ChannelSDK::setCallBack() {
	std::map<std::string, PhoneBridge::Callback> callbacks{
	    {"login", [this](const json& report) { loggedIn(report); }},
	    {"charge", [this](const json& report) { paid(report); }},
	};
	if (rules.cleared) callbacks["logout"] = [this](const json& report) { loggedOut(report); };
	the<PhoneBridge>().setCallBack(std::move(callbacks));
}

void ChannelSDK::login() { the<PhoneBridge>().call("login"); }
void ChannelSDK::showCenter() { the<PhoneBridge>().call("showCenter"); }

void ChannelSDK::loggedIn(const json& report) {
	if (!succeeded(report)) {
		refuse("登录失败，请重新登录！");
		return login();
	}
	for (size_t i = 0; i < rules.told.size(); ++i) the<ClientCfg>().*rules.told[i] = textOf(report, i + 1);
	isLogin = true;
	bool first = std::exchange(first_login, false);
	if (!first && rules.connects) the<SdkUtils>().connectGame();
}

void ChannelSDK::loggedOut(const json& report) {
	if (!succeeded(report)) return refuse("注销账号失败，请重试！");
	the<GameContrl>().logout();
	(the<ClientCfg>().*rules.cleared).clear();
	forget();
	if (rules.loginAfterLogout) login();
}

void ChannelSDK::paid(const json& report) {
	bool good = succeeded(report);
	if (rules.paid == Paid::Always || (good && rules.paid != Paid::Never))
		tell("充值成功");
	else if (rules.paid == Paid::Both)
		refuse("充值失败");
}

void ChannelSDK::loginGame() {
	if (!isLogin) {
		the<GameContrl>().logout();
		return login();
	}
	std::vector<std::string> texts;
	for (auto field : rules.sent) texts.push_back(the<ClientCfg>().*field);
	texts.push_back(rules.channel ? std::to_string(rules.channel) : the<Edition>().MIREVALE_SDK_CHANNEL_ID);
	the<GameLogin>().logInByChannel(rules.message, texts);
}

void ChannelSDK::logout() { logOutBy(false); }

void ChannelSDK::logOutBy(bool switching) {
	bool atOnce = rules.logOut == LogOut::AtOnce || rules.logOut == LogOut::Anew;
	if (atOnce) {
		the<GameContrl>().logout();
		forget();
	}
	bool asksLogout = rules.logOut == LogOut::Logout || (rules.logOut == LogOut::LogoutOrSwitch && !switching);
	the<PhoneBridge>().call(asksLogout ? "logout" : "switchAccount");
	if (atOnce && !rules.cleared) the<ClientCfg>().account_id.clear();
	if (rules.logOut == LogOut::Anew) login();
}

void ChannelSDK::charge(int price, int id, int, int) {
	const auto* role = mainRole();
	if (!role) return;
	const auto& cfg = the<ClientCfg>();
	std::string product = productText(id, price * diamondsPerYuan);
	fmt::dynamic_format_arg_store<fmt::format_context> words;
	auto word = [&](const char* name, const auto& value) { words.push_back(fmt::arg(name, value)); };
	word("price", price);
	word("entry", id);
	word("product", product);
	word("custom", id == monthCard ? product : fmt::format("{}_{}_{}", role->name, cfg.server_name, product));
	word("account", cfg.account_id);
	word("uid", cfg.uid);
	word("role", role->key.id);
	word("server", cfg.server_id);
	word("servername", cfg.server_name);
	word("time", the<Clock>().seconds());
	json order;
	for (std::pair<std::string_view, std::string_view> field : rules.order) {
		bool number = field.second.starts_with('#');
		std::string value = fmt::vformat(field.second.substr(number), words);
		order[std::string(field.first)] = number ? json(toNumber(value)) : json(value);
	}
	the<PhoneBridge>().call("charge", order);
}

} // namespace mirevale::sdk
