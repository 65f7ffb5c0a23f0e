/*
 * Tests how the game logs in, logs out and pays through the platform it runs on. A PhoneClient
 * installs a FakePhone as the bridge while the game starts; the game's calls land in its list, and
 * the test answers with report(), which runs the callback that the game registered. Refusals come
 * from the faults of the local server, and the replies of web services from a responder set on
 * Http. Most of the flows depend on order: what a reported login does differs with what the player
 * has asked for before.
 */
#include "core/CoreEvents.h"
#include "core/Edition.h"
#include "core/GameNet.h"
#include "core/info.h"
#include "core/utils.h"
#include "engine/net/Digest.h"
#include "launch/GameContrl.h"
#include "launch/GetServerList.h"
#include "localserver/Faults.h"
#include "modules/start/login/LoginController.h"
#include "modules/unopened/RegisterView.h"
#include "player/RoleController.h"
#include "sdk/AppStore.h"
#include "sdk/ChannelRules.h"
#include "sdk/ChannelSDK.h"
#include "sdk/KVNAIOSSDK.h"
#include "sdk/PhoneBridge.h"
#include "sdk/StoreOrder.h"
#include "sdk/sdkUtils.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;
using nlohmann::json;

namespace {

/// Plays the phone: remembers what the game asks of it, and reports what the test wants.
class FakePhone : public sdk::PhoneBridge {
public:
	// The call is noted before an answer is looked up, so calls without a prepared answer count
	// too; they get a null value, not an empty optional.
	std::optional<json> call(std::string_view method, const json& values) override {
		calls.emplace_back(method, values);
		auto answer = answers.find(std::string(method));
		return answer == answers.end() ? json() : answer->second;
	}
	void setCallBack(std::map<std::string, Callback> newCallbacks) override { callbacks = std::move(newCallbacks); }

	// at() throws if the game has registered nothing under this name, so a wrong name in a test
	// can't pass unnoticed.
	void report(const std::string& what, const json& values) { callbacks.at(what)(values); }
	int count(std::string_view method) const {
		return static_cast<int>(
		    std::count_if(calls.begin(), calls.end(), [&](const auto& c) { return c.first == method; }));
	}
	/// What the last call of a method was given.
	json last(std::string_view method) const {
		for (auto call = calls.rbegin(); call != calls.rend(); ++call)
			if (call->first == method) return call->second;
		return "never called";
	}

	std::vector<std::pair<std::string, json>> calls;
	std::map<std::string, json> answers;
	std::map<std::string, Callback> callbacks;
};

// The cast holds only while a PhoneClient lives, since its constructor installs the FakePhone.
FakePhone& phone() { return static_cast<FakePhone&>(the<sdk::PhoneBridge>()); }
sdk::SdkAdapter& adapter() { return the<sdk::SdkUtils>().sdk(); }
bool inGame() { return the<GameContrl>().stateType() == StateType::Game; }

/// A client on a phone whose platform knows these things.
struct PhoneClient : GameClient {
	PhoneClient(Platform platform, std::map<std::string, json> answers)
	    : GameClient({}, {}, [&] {
		    // This runs while GameClient is being constructed: the bridge and the platform have to
		    // stand before the game picks its adapter and asks for its channel.
		    auto bridge = std::make_unique<FakePhone>();
		    bridge->answers = std::move(answers);
		    Singletons::current().put<sdk::PhoneBridge>(std::move(bridge));
		    the<Info>().plat_id = platform;
	    }) {}

	/// Gives an account the role that it will enter the game with.
	void addRole(const std::string& account) { server().game().records.add(account, "云小舟"); }
};

const json androidAccount{{"result", "success"}, {"uid", "u7"}, {"sid", "ticket"}, {"cid", "c9"}};

} // namespace

TEST(Sdk, AnAnswerOfAnyDepthIsRead) {
	constexpr size_t depth = 1'000'000;
	// A million nested brackets: a parser that calls itself for each of them would run out of
	// stack.
	std::string content = std::string(depth, '[') + std::string(depth, ']');
	auto reply =
	    sdk::ServiceReply::read({.status = 200, .body = R"({"ret": 1, "msg": "好", "content": )" + content + "}"});
	ASSERT_TRUE(reply);
	EXPECT_EQ(reply->msg, "好");
}

TEST(Sdk, AndroidPlayersLogInThroughTheirPhone) {
	std::string logged;
	// Set before the client starts, so the searches at the end cover the log from its first line.
	// The line break keeps hexadecimal digits of two lines from joining into one run.
	setLogSink([&](std::string_view line) { logged.append(line) += '\n'; });
	PhoneClient client(Platform::Android, {{"getChannelID", "102"}, {"getDeviceID", "phone-1"}});
	EXPECT_EQ(adapter().name(), "SingleSDK");
	EXPECT_EQ(the<Edition>().MIREVALE_SDK_CHANNEL_ID, "102");
	EXPECT_EQ(the<Info>().device_id, "phone-1");
	EXPECT_FALSE(client.find("account"));

	client.waitFor([] { return phone().count("gameLogin") == 1; }, "the platform's login, by itself");
	phone().report("login", {{"result", "fail"}});
	EXPECT_EQ(phone().count("gameLogin"), 2) << "shown again until it succeeds";
	phone().report("login", androidAccount);
	client.pass(1);
	EXPECT_TRUE(client.shows("进入游戏")) << "the first login only signs in";
	client.server().faults().refuse(10101, -1, 1);
	client.tap("进入游戏");
	client.waitForText("登录失败，请重新登录");
	EXPECT_FALSE(the<GameNet>().IsGameConnected()) << "no link stays open without a login";
	client.addRole("u7");
	// This time no press is needed, because the player has already asked to enter.
	phone().report("login", androidAccount);
	client.waitForGame();
	EXPECT_EQ(json::parse(phone().last("onLoginRsp")[0].get<std::string>()),
	          (json{{"code", 0}, {"loginInfo", {{"uid", "u7"}, {"token", "ticket"}}}}));
	EXPECT_EQ(phone().last("uploadUserInfo")[0], 1);

	adapter().logout();
	phone().report("logout", {{"result", "no"}});
	client.waitForText("注销账号失败，请重试！");
	EXPECT_TRUE(inGame());
	phone().report("logout", {{"result", "success"}});
	EXPECT_FALSE(inGame() || adapter().isLogin);
	int logins = phone().count("gameLogin");
	client.pass(3);
	EXPECT_EQ(phone().count("gameLogin"), logins) << "who logged out isn't logged in again";

	adapter().switchAccount();
	phone().report("switch", {{"result", "no"}});
	client.waitForText("无法切换账号");
	phone().report("login", androidAccount);
	client.pass(1);
	client.tap("进入游戏");
	client.waitForGame();
	// Counted just before the switch: unlike a logout, a successful switch asks for a login once
	// more by itself.
	logins = phone().count("gameLogin");
	phone().report("switch", {{"result", "success"}});
	EXPECT_FALSE(inGame());
	client.pass(3);
	EXPECT_EQ(phone().count("gameLogin"), logins + 1);
	phone().report("login", androidAccount);
	client.waitForGame();

	phone().report("switch", {{"result", "no"}});
	// The switch was refused, yet a login with another uid arrives: the report alone moves the
	// running game over to that account.
	json other = androidAccount;
	other["uid"] = "u8";
	client.server().game().records.add("u8", "林小满");
	phone().report("login", other);
	// The role is awaited first, because waitForGame() alone might be content with the game of the
	// former account.
	client.waitFor([] { return mainRole() && mainRole()->name == "林小满"; }, "the other account's role");
	client.waitForGame();

	setLogSink(nullptr);
	// Shows that messages were logged at all; otherwise the two searches below could find nothing
	// for the wrong reason.
	EXPECT_NE(logged.find("send MSG to Game: 10101"), logged.npos);
	// std::search_n hands over each letter and the value sought; the 0 passed as that value is
	// ignored. Thirty-two hexadecimal digits in a row are the length of an MD5 text. The cast is
	// needed because isxdigit is undefined for negative values, which the bytes of UTF-8 text can
	// have as char.
	auto hexadecimal = [](char letter, int) { return std::isxdigit(static_cast<unsigned char>(letter)) != 0; };
	EXPECT_EQ(std::search_n(logged.begin(), logged.end(), 32, 0, hexadecimal), logged.end()) << "signs are secrets";
	EXPECT_EQ(logged.find("ticket"), logged.npos) << "and tickets too";
}

TEST(Sdk, ARefusedAutomaticLoginLeavesThePlayersOwnPressWhole) {
	PhoneClient client(Platform::Android, {{"getChannelID", "102"}});
	auto close = [](bool closed) {
		for (auto& server : the<GetServerList>().ServerList) server.server_status = closed ? 4 : 1;
		fire(SERVER_LIST_FETCHED);
	};
	close(true);
	client.answer("会长给大家泡好了茶");
	EXPECT_EQ(phone().count("gameLogin"), 0);
	close(false);
	client.pass(1);
	// No gameLogin was made while the servers were closed, so this press starts the first one. The
	// login that follows must go through to the game, not merely sign in as an automatic first
	// login does; without a role it ends at the creation screen.
	client.tap("进入游戏");
	phone().report("login", androidAccount);
	client.waitForText("创 建 角 色");
}

TEST(Sdk, AndroidOrdersDifferByChannel) {
	PhoneClient client(Platform::Android, {{"getChannelID", "102"}});
	client.waitFor([] { return phone().count("gameLogin") == 1; }, "the platform's login");
	phone().report("login", androidAccount);
	client.pass(1);
	client.addRole("u7");
	client.tap("进入游戏");
	client.waitForGame();
	struct Case {
		const char* channel;
		int price, entry;
		const char *product, *description;
		int amount, fen;
	};
	std::string role = mainRole()->name;
	// Diamonds are ten times the price and fen a hundred times: 6 gives 60 and 600. For entry 1,
	// channel 78 counts 300 diamonds, 86 names diamonds but counts one piece, and 102 names the
	// card itself.
	for (const auto& c : {Case{"78", 30, 1, "钻石", "月卡", 300, 3000},
	                      {"86", 30, 1, "钻石", "月卡", 1, 3000},
	                      {"102", 30, 1, "月卡", "月卡", 1, 3000},
	                      {"102", 6, 2, "钻石", "60钻石", 60, 600}}) {
		the<Edition>().MIREVALE_SDK_CHANNEL_ID = c.channel;
		adapter().charge(c.price, c.entry, 0, 0);
		json order = phone().last("buy");
		EXPECT_EQ(order[1], role);
		EXPECT_EQ(order[3], c.product) << c.channel;
		EXPECT_EQ(order[4], fmt::format("{}_11服 翻书岭_{}", role, c.description));
		EXPECT_EQ(order[5], c.amount) << c.channel;
		EXPECT_EQ(order[6], c.fen);
		EXPECT_EQ(order[7], std::to_string(c.entry));
	}
}

TEST(Sdk, ApplePlayersLogInAndBuy) {
	json edition{{"MIREVALE_SDK_TYPE", "appstore"}, {"MIREVALE_SDK_CHANNEL_ID", 2051}, {"MIREVALE_SDK_SPECIAL", 30}};
	PhoneClient client(Platform::Ios, {{"getInfo", edition}});
	EXPECT_EQ(adapter().name(), "HalvoIOSSDK");
	EXPECT_EQ(the<Edition>().channelId(), 2051);
	client.pass(2);
	EXPECT_EQ(phone().count("login"), 0) << "the store edition waits for the player";
	client.tap("进入游戏");
	// A braced list of strings becomes a JSON array, which is the form this adapter's callbacks
	// take in place of Android's named fields.
	phone().report("login", {"fail"});
	client.waitForText("登录失败，请重试。");
	phone().report("login", {"success", "apple-1", "ticket", ""});
	client.pass(1);
	client.addRole("apple-1");
	client.server().faults().refuse(10125, -1, 1);
	client.tap("进入游戏");
	client.waitForText("登录失败，请重新登录");
	// One comes from the press and one from the refusal; the failed report asked for none.
	EXPECT_EQ(phone().count("login"), 2) << "asked for again";
	phone().report("login", {"success", "apple-1", "ticket", ""});
	client.waitForGame();
	EXPECT_EQ(phone().count("uploadUserData"), 2);
	EXPECT_EQ(phone().last("uploadUserData")["ACTIONTYPE"], "SETPLAYER");

	adapter().charge(98, 1, 2, 300);
	json order = phone().last("charge");
	EXPECT_EQ(order["price"], 3000);
	EXPECT_EQ(order["store_product_id"], "com.plox.30");
	EXPECT_EQ(order["custom_info"], "月卡");
	adapter().charge(128, 5, 1, 1280);
	order = phone().last("charge");
	EXPECT_EQ(order["store_product_id"], "com.plox.128");
	EXPECT_EQ(order["product_name"], "1280钻石");
	adapter().charge(30, 7, 1, 0);
	order = phone().last("charge");
	EXPECT_EQ(order["product_count"], 300);
	EXPECT_FALSE(order.contains("store_product_id"));

	phone().report("logout", {"no"});
	client.waitForText("注销失败！");
	// Here the game ends at once, without waiting for a report from the phone.
	adapter().logout();
	EXPECT_EQ(phone().count("switchAccount"), 1);
	EXPECT_FALSE(inGame() || adapter().isLogin);
}

TEST(Sdk, EveryChannelLogsInAndOrdersByItsRules) {
	PhoneClient client(Platform::Ios, {});
	the<Edition>().MIREVALE_SDK_CHANNEL_ID = "77";
	the<RoleController>().model.mainRole = std::make_unique<RoleVo>();
	mainRole()->key.id = 5;
	auto& cfg = the<ClientCfg>();
	cfg.account_id = "acc";
	cfg.server_id = "3";
	// The parts of extra differ in order as well: Ios10107SDK puts role 5 before server 3,
	// Ios10121bSDK the other way round.
	std::map<std::string_view, json> orders{
	    {"Ios10102SDK", {{"price", "30"}, {"extra", "5,2001,2"}, {"server_id", "3"}}},
	    {"Ios10107SDK", {{"price", "30"}, {"extra", "acc,5,3,2"}}},
	    {"Ios10121bSDK",
	     {{"price", "30"},
	      {"name", "300钻石"},
	      {"productDes", "300钻石"},
	      {"productID", "2"},
	      {"extra", "acc,3,5,2011,2"}}},
	};
	for (const auto& rules : sdk::channelRules()) {
		SCOPED_TRACE(rules.name);
		the<sdk::SdkUtils>().use(std::make_unique<sdk::ChannelSDK>(rules.name));
		EXPECT_EQ(phone().callbacks.contains("logout"), rules.cleared != nullptr);
		adapter().first_login = true;
		// The account stands in every place after the result, so the test needn't know where a
		// channel looks for it.
		phone().report("login", {"success", "acc", "acc", "acc"});
		EXPECT_TRUE(adapter().isLogin);
		adapter().charge(30, 2, 1, 0);
		auto order = orders.find(rules.name);
		EXPECT_TRUE(order == orders.end() || order->second == phone().last("charge")) << phone().last("charge");
		// This also covers channels without an expected order above: each rule must yield its own
		// field, with no name used twice.
		EXPECT_EQ(phone().last("charge").size(), rules.order.size());
	}
}

TEST(Sdk, UnfinishedPurchasesAreSentAgainAndASixthIsRefused) {
	PhoneClient client(Platform::Ios, {});
	the<RoleController>().model.mainRole = std::make_unique<RoleVo>();
	the<sdk::SdkUtils>().use(std::make_unique<sdk::AppStore>());
	std::vector<HttpRequest> requests;
	// Captured by reference below, so changing it later changes the reply to a notification. Until
	// that reply is success, a purchase counts as unfinished and is kept.
	std::string verdict = "try again";
	the<Http>().setResponder([&](const HttpRequest& request) -> std::optional<HttpReply> {
		requests.push_back(request);
		bool order = request.url.ends_with("/pay/orderApi");
		json placed{{"ret", 1}, {"content", json{{"order_sn", "sn&1"}, {"notify_url", "http://pay/notify"}}.dump()}};
		return HttpReply{.status = 200, .body = order ? placed.dump() : verdict};
	});
	auto sent = [&](std::string_view url) {
		return std::count_if(requests.begin(), requests.end(), [&](const auto& r) { return r.url.ends_with(url); });
	};
	for (int purchase = 1; purchase <= 5; ++purchase) {
		adapter().charge(30, 2, 1, 0);
		client.waitFor([&] { return phone().count("charge") == purchase; }, "the store");
		EXPECT_EQ(phone().last("charge")["pro_info"], "com.mv.charge7");
		phone().report("charge", {"receipt+/="});
		client.pass(0.2);
	}
	EXPECT_EQ(sent("/notify"), 5);
	EXPECT_EQ(requests.back().form->back(), (std::pair<std::string, std::string>("ios_param", "receipt+/=")));
	adapter().charge(30, 2, 1, 0);
	client.waitForText("未完成的订单");
	EXPECT_EQ(sent("/pay/orderApi"), 5) << "the sixth is not even ordered";

	client.pass(5);
	auto before = sent("/notify");
	verdict = "success";
	adapter().mendOrder();
	client.pass(1);
	EXPECT_EQ(sent("/notify"), before + 5);
	EXPECT_EQ(requests.back().form->back().second, "receipt+/=");
	adapter().mendOrder();
	client.pass(1);
	EXPECT_EQ(sent("/notify"), before + 5) << "all were confirmed";

	adapter().charge(30, 2, 1, 0);
	adapter().charge(98, 3, 1, 0);
	client.waitForText("订单充值中，请稍后");
	// Five come from the loop and one from here; the purchase of 98 was turned down while the
	// first was under way.
	EXPECT_EQ(phone().count("charge"), 6) << "one purchase at a time";
	phone().report("charge", {"receipt"});
	client.pass(0.2);
	EXPECT_EQ(requests.back().form->front(), (std::pair<std::string, std::string>("pay_money", "300")));
}

TEST(Sdk, OwnAccountsRegisterAndSignIn) {
	PhoneClient client(Platform::Ios, {});
	the<sdk::SdkUtils>().use(std::make_unique<sdk::AppStore>());
	HttpRequest request;
	json answer{{"ret", 1}, {"content", "ticket"}};
	the<Http>().setResponder([&](const HttpRequest& sent) {
		request = sent;
		return HttpReply{.status = 200, .body = answer.dump()};
	});
	the<Edition>().MIREVALE_EXAMINE = true;
	open<login::RegisterView>();
	client.pass(1);
	client.savePicture("advert");
	client.tap("closeBtn");
	client.pass(1);
	client.savePicture("log in");
	client.tap("login");
	client.waitForText("账号或密码不能为空");

	client.tap("toRegister");
	client.pass(0.5);
	client.savePicture("register");
	// Each pair has a single fault: a name of five characters, one of fourteen, one in Chinese
	// characters, and a good name whose password holds signs that aren't allowed.
	for (auto [account, password] : std::vector<std::pair<const char*, const char*>>{
	         {"five5", "secret"}, {"thirteen_chars", "secret"}, {"小云小云", "secret"}, {"good_one", "no&no!"}}) {
		client.fill("account", account);
		client.fill("password", password);
		client.tap("register");
		client.waitForText("账号或密码不符合规范!");
		// Lets the message go, as the next round waits for the same words.
		client.pass(3);
	}
	EXPECT_TRUE(request.url.empty());
	client.fill("password", "secret");
	client.tap("register");
	client.waitForText("账号登录");
	EXPECT_TRUE(request.url.ends_with("/user/userRegV2"));
	std::map<std::string, std::string> form(request.form->begin(), request.form->end());
	// The password is joined with its own hash and hashed again, so the form doesn't carry it in
	// plain.
	std::string hash = md5("secret" + md5("secret"));
	EXPECT_EQ(form["password"], hash);
	// The sign is rebuilt from the form that was sent, since the time in it varies. extra_data is
	// quoted and encoded only within the signed text.
	EXPECT_EQ(form["sign"], md5("extra_data=" + urlencode(toQuot(form["extra_data"])) + "&svc_app_id=" +
	                            form["svc_app_id"] + "&svc_channel=appstore&svc_sign=&password=" + hash +
	                            "&time=" + form["time"] + "&user_name=good_one"));

	client.pass(0.5);
	// Nothing is typed in: name and password come over from the registration, for blank fields
	// would be refused.
	client.tap("login");
	client.waitForText("进入游戏");
	EXPECT_TRUE(adapter().isLogin);
	EXPECT_EQ(the<ClientCfg>().sid, "ticket");
}
