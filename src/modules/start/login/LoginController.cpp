#include "modules/start/login/LoginController.h"

#include "core/ClientCfg.h"
#include "core/CoreEvents.h"
#include "core/Edition.h"
#include "core/Services.h"
#include "core/info.h"
#include "engine/base/Clock.h"
#include "engine/base/Loop.h"
#include "engine/net/Digest.h"
#include "launch/GameContrl.h"
#include "modules/start/login/CreateRole.h"
#include "modules/start/login/GameStart.h"
#include "modules/start/login/LoginDarkView.h"
#include "modules/start/login/SelectPet.h"
#include "modules/start/login/SelectRole.h"
#include "modules/start/login/loginFight/LoginFightView.h"
#include "player/RoleController.h"
#include "sdk/GameLogin.h"
#include "sdk/sdkUtils.h"
#include "ui/Alert.h"
#include "ui/CacheManager.h"
#include "ui/linkAlerts.h"
#include "ui/tell.h"

#include <nlohmann/json.hpp>

namespace mirevale::login {

namespace {

enum LoginCode { ServerFull = -2, LoginFailed = -1, NoRole = 0 };
/// Failed logins after which the player has to choose the account anew.
constexpr int mostChecks = 5;
/// What a store's review gets in place of a choice.
constexpr int reviewPet = 4;

constexpr auto loginFailed = "登录失败，请重新登录";

std::string signOf(const std::string& what, int64_t time) {
	return md5(what + std::to_string(time) + the<Services>().loginKey());
}

/// A server may answer a login twice; the game that has begun goes on.
bool isPlaying() { return the<GameContrl>().stateType() != StateType::Login; }

sdk::SdkAdapter& platform() { return the<sdk::SdkUtils>().sdk(); }

} // namespace

LoginController::LoginController() {
	RegisterProtocal(10000, &LoginController::loggedIn);
	RegisterProtocal(10002, &LoginController::rolesCame);
	RegisterProtocal(10003, &LoginController::roleCreated);
	RegisterProtocal(10004, &LoginController::gameEntered);
	RegisterProtocal(10008, &LoginController::linkCloses);
	RegisterProtocal(10010, &LoginController::petGiven);
	for (int id :
	     {10102, 10103, 10104, 10105, 10106, 10107, 10108, 10109, 10110, 10111, 10121, 10161, 10162, 10163, 10164})
		RegisterProtocal(id, &LoginController::responseChannelLogin);
	RegisterProtocal(10100, &LoginController::loggedInWithToken);
	for (int id : {10101, 10196, 10197, 10198, 10199}) RegisterProtocal(id, &LoginController::loggedInForPlatform);
	RegisterProtocal(10125, &LoginController::loggedInByChannel);
	the<sdk::GameLogin>().show = [this] { onEnter(); };
	the<sdk::GameLogin>().logIn = [this](const std::string& account) { logIn(account); };
	the<sdk::GameLogin>().logInByChannel = [this](int messageId, const std::vector<std::string>& texts) {
		requestChannelLogin(messageId, texts);
	};
}

LoginController::~LoginController() = default;

void LoginController::onEnter() { open<GameStart>(); }

// ---- The account ----

void LoginController::logIn(const std::string& account) {
	int channel = the<Edition>().channelId();
	int64_t time = the<Clock>().seconds();
	SendFmtToGame<"ishs">(10000, time, account, channel, secret(signOf(account + std::to_string(channel), time)));
}

void LoginController::logInAgain() { logIn(the<ClientCfg>().account_id); }

void LoginController::loggedIn() {
	auto [code, job, time] = ReadFmt<"ici">();
	log("login: code {}, job {}, time {}", code, job, time);
	handleLogin(code);
}

void LoginController::requestChannelLogin(int messageId, const std::vector<std::string>& texts) {
	MessageWriter message(messageId);
	for (size_t i = 0; i + 1 < texts.size(); ++i) message.write<"s">(secret(texts[i]));
	if (!texts.empty()) message.write<"s">(texts.back());
	the<GameNet>().SendToGame(message);
}

LoginController::ChannelReply LoginController::channelReply(bool withExtra) {
	auto [code, job, time, account] = ReadFmt<"icis">();
	ChannelReply reply{code, account, withExtra ? ReadFmt<"s">() : ""};
	log("channel login: code {}, job {}, time {}", code, job, time);
	if (!account.empty()) the<ClientCfg>().account_id = account;
	return reply;
}

void LoginController::responseChannelLogin() { handleLogin(channelReply(false).code); }
void LoginController::loggedInByChannel() { handleLogin(channelReply(true).code); }

void LoginController::loggedInWithToken() {
	auto reply = channelReply(true);
	the<ClientCfg>().access_token = reply.extra;
	handleLogin(reply.code);
}

void LoginController::loggedInForPlatform() {
	auto reply = channelReply(true);
	the<ClientCfg>().access_token = reply.extra;
	handleLogin(reply.code);
	if (reply.code == LoginFailed) return;
	nlohmann::json answer{{"code", 0}, {"loginInfo", {{"uid", reply.account}, {"token", reply.extra}}}};
	platform().loginRsp(answer.dump());
}

void LoginController::handleLogin(int code) {
	bool again = the<GameNet>().is_reconnect;
	if (!again && isPlaying()) return;
	// No link stays open, and no game goes on, without a login.
	if (code == ServerFull || (again && code <= NoRole)) the<GameContrl>().logout();

	if (code == ServerFull) {
		the<Alert>().showAlert({.content = "服务器爆满，请耐心等待",
		                        .title = "提  示",
		                        .confirm = [] { platform().retryLogin(); },
		                        .countdown = 15,
		                        .cancelLabel = "取消",
		                        .confirmLabel = "重连"});
	} else if (code < NoRole) {
		the<GameNet>().DisconnectSocket(true);
		refuse(loginFailed);
		retry();
	} else if (code == NoRole) {
		platform().check_times = 1;
		newRole = 0;
		creating = false;
		if (again) return platform().retryLogin();
		// The first battle comes soon.
		the<CacheManager>().addPngCache();
		open<CreateRole>();
	} else if (again)
		// The code is one of the account's roles, maybe not the one that plays.
		sendEntry(role);
	else if (std::exchange(creating, false))
		// The role is there, only the answer was lost with the link.
		welcome(code);
	else if (newRole == 0)
		// A new role goes on where its story was interrupted.
		SendFmtToGame(10002);
}

void LoginController::retry() {
	int& check_times = platform().check_times;
	bool tryAgain = check_times < mostChecks;
	check_times = tryAgain ? check_times + 1 : 2;
	if (tryAgain)
		platform().retryLogin();
	else
		platform().logout();
}

// ---- The roles ----

void LoginController::rolesCame() {
	auto roles = ReadList<RoleEntry>();
	if (isPlaying()) return;
	if (roles.empty()) {
		open<CreateRole>();
		return;
	}
	if (roles.size() == 1) {
		enterGame(roles.front().id);
		return;
	}
	std::stable_sort(roles.begin(), roles.end(),
	                 [](const auto& one, const auto& other) { return one.level > other.level; });
	open<SelectRole>(roles);
}

void LoginController::createRole(int job, int sex, const std::string& name) {
	// The role is there, and its story begins. In a store's review only its pet may still be missing.
	if (newRole != 0) {
		if (the<Edition>().MIREVALE_EXAMINE) choosePet(newRole, reviewPet);
		return;
	}
	const auto& edition = the<Edition>();
	const auto& info = the<Info>();
	MessageWriter message(10003);
	message.write<"ccsshss">(job, sex - 1, name, edition.MIREVALE_SDK_CHANNEL_ID, edition.channelId(), info.device_id,
	                         info.platform);
	if (order(message, &LoginController::roleCreated)) creating = true;
}

void LoginController::roleCreated() {
	auto [result, roleId] = ReadFmt<"ci">();
	creating = false;
	// It was answered before.
	if (newRole != 0) return;
	if (result != 1) {
		constexpr std::string_view reasons[] = {"创建失败",   "",           "非法字符串", "非法长度",
		                                        "名字已存在", "请求太频繁", "包含敏感词"};
		auto reason = static_cast<size_t>(result);
		return refuse(reason < std::size(reasons) ? reasons[reason] : reasons[0]);
	}
	welcome(roleId);
}

void LoginController::welcome(int roleId) {
	newRole = roleId;
	petRequests = 0;
	if (the<Edition>().MIREVALE_EXAMINE)
		choosePet(roleId, reviewPet);
	else
		beginStory(roleId);
}

void LoginController::beginStory(int roleId) {
	battle = std::make_unique<LoginFightView>([this, roleId] {
		battle = nullptr;
		open<SelectPet>(roleId);
	});
	the<LoginDarkView>().setInfo(1, [this] {
		the<ModulesManager>().closeAllView();
		battle->onEnter();
	});
}

bool LoginController::choosePet(int roleId, int choice) {
	// The pet is there; only the way into the game was interrupted.
	if (newRole == 0) return enterGame(roleId);
	if (!SendFmtToGame<"ic">(10010, roleId, choice)) return false;
	++petRequests;
	return true;
}

void LoginController::petGiven() {
	bool given = ReadFmt<"c">() == 1;
	if (newRole == 0) return;
	// A role gets one pet: whoever is refused after an answer was lost has it already.
	if (--petRequests == 0 && !given) return refuse("选择失败");
	enterGame(std::exchange(newRole, 0));
}

// ---- Into the game ----

bool LoginController::enterGame(int roleId) {
	const auto& cfg = the<ClientCfg>();
	platform().uploadUserInfo({.kind = sdk::UserReport::Chosen,
	                           .server_id = cfg.server_id,
	                           .server_name = cfg.server_name,
	                           .role_id = std::to_string(roleId)});
	return sendEntry(roleId);
}

bool LoginController::order(const MessageWriter& message, void (LoginController::*answered)()) {
	// What is asked for twice is done twice, however late the first answer comes.
	auto& net = the<GameNet>();
	return !net.awaits(message.id()) && net.order(message, [this, answered](MessageReader* answer) {
		if (answer) (this->*answered)();
	});
}

bool LoginController::sendEntry(int roleId) {
	role = roleId;
	int64_t time = the<Clock>().seconds();
	return order(MessageWriter(10004).write<"iis">(roleId, time, secret(signOf(std::to_string(roleId), time))),
	             &LoginController::gameEntered);
}

void LoginController::gameEntered() {
	if (ReadFmt<"c">() != 1) {
		refuse(loginFailed);
		the<GameContrl>().logout();
		return retry();
	}
	platform().check_times = 1;
	if (the<GameNet>().is_reconnect) {
		the<GameNet>().resumed();
		return the<RoleController>().beginHeartbeat();
	}
	the<ModulesManager>().closeAllView();
	the<GameContrl>().state().onFinish();
}

void LoginController::linkCloses() {
	auto [reason, action] = ReadFmt<"cc">();
	constexpr std::string_view reasons[] = {"未知原因",     "您的账号在别处登录", "服务器问题，请联系GM",
	                                        "服务器维护中", "游戏有重要更新",     "禁止加速"};
	auto known = static_cast<size_t>(reason) < std::size(reasons) ? static_cast<size_t>(reason) : 0;
	the<GameNet>().network_alert = false;
	bool quits = action == 1;
	the<Alert>().showAlert({.content = std::string(reasons[known]),
	                        .title = "提  示",
	                        .confirm =
	                            [quits] {
		                            the<GameNet>().network_alert = true;
		                            if (quits)
			                            the<Loop>().quit();
		                            else
			                            reconnect();
	                            },
	                        .single = true,
	                        .urgent = true});
}

} // namespace mirevale::login
