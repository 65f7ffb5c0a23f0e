/*
 * Starts the game together with a server of its own and walks through its first screens as a
 * player would. The constructor waits for the start screen, so that logging in can follow at once.
 * enterReady() puts a role into the server's records beforehand, while enterGame() creates one on
 * the screens if it must; both end in waitForGame().
 */
#include "tests/support/GameClient.h"

#include "engine/base/Utf8.h"
#include "engine/files/Files.h"
#include "engine/ui/TextField.h"
#include "launch/GameContrl.h"
#include "modules/home/guide/Guide.h"
#include "modules/start/loginNotice/LoginNoticeController.h"
#include "player/RoleUtils.h"
#include "startClient.h"

using namespace mirevale;

GameClient::GameClient(const Options& options, localserver::Options serverOptions, const std::function<void()>& prepare)
    : Driver(
          [&] {
	          the<Files>().addSearchPath("src");
	          serverOptions.folder = the<Files>().writableFolder() / "server";
	          // A server seed of 0 is replaced by the client's, so that one number settles the
	          // chance of both.
	          if (!serverOptions.seed) serverOptions.seed = options.seed;
	          localserver::serveClient(serverOptions);
	          if (prepare) prepare();
	          startClient();
          },
          options) {
	waitForText("进入游戏");
}

localserver::LocalServer& GameClient::server() { return the<localserver::LocalServer>(); }

void GameClient::fill(std::string_view field, std::string_view text) {
	tap(field);
	press(End);
	auto widget = std::dynamic_pointer_cast<TextField>(find(field));
	// Counts characters, not bytes: 云小舟 takes three presses, though it is nine bytes long in
	// UTF-8. If no text field is found, nothing is deleted.
	for (size_t left = widget ? characterCount(widget->text()) : 0; left > 0; --left) press(Backspace);
	type(text);
}

void GameClient::answer(std::string_view question, std::string_view button) {
	waitForText(question);
	// The alert grows to its size first.
	pass(0.3);
	tap(button);
}

void GameClient::logIn(std::string_view account) {
	if (!account.empty()) fill("account", account);
	tap("进入游戏");
}

bool GameClient::waitForGame() {
	return waitFor([this] { return the<GameContrl>().stateType() == StateType::Game && !find("LoadingBar_1"); },
	               "the game has loaded", 20);
}

// Role, notice and guides are all settled before logIn(), so that the game finds them that way
// when it starts.
localserver::Player& GameClient::enterReady(const std::function<void(localserver::Player&)>& prepare) {
	// This is who logs in without typing an account.
	auto& player = server().game().records.add("test", "云小舟");
	player.starter = 600'001;
	if (prepare) prepare(player);
	loginNotice::LoginNoticeController::markRead();
	// The guides have nothing left to tell.
	auto uid = RoleUtils::uniqueId({player.id, localserver::serverId, localserver::platformId});
	guide::GuideProgress(uid, player.id).finishAll();
	logIn();
	waitForGame();
	return player;
}

void GameClient::enterGame(std::string_view account) {
	logIn(account);
	auto inGame = [] { return the<GameContrl>().stateType() == StateType::Game; };
	waitFor([&] { return inGame() || shows("创 建 角 色"); }, "the game or a new role");
	if (!inGame()) {
		tap("confirm");
		skipStory();
		tap("confirm");
	}
	waitForGame();
}

void GameClient::skipStory() {
	// The condition itself taps, and each tap moves the clock, so those steps count towards the 60
	// seconds too.
	waitFor(
	    [this] {
		    if (shows("选择伙伴")) return true;
		    if (shows("跳 过"))
			    tap("跳 过");
		    else
			    tap({320, 568});
		    return false;
	    },
	    "the choice of the first pet", 60);
	pass(1);
}
