#include "tests/support/GameClient.h"

#include "core/GameContrl.h"
#include "core/startClient.h"
#include "engine/files/Files.h"
#include "engine/ui/TextField.h"

using namespace mirevale;

GameClient::GameClient(const Options& options, localserver::Options serverOptions)
    : Driver(
          [&] {
	          the<Files>().addSearchPath("src");
	          serverOptions.folder = the<Files>().writableFolder() / "server";
	          localserver::serveClient(serverOptions);
	          startClient();
          },
          options) {
	waitForText("进入游戏");
}

localserver::LocalServer& GameClient::server() { return the<localserver::LocalServer>(); }

void GameClient::fill(std::string_view field, std::string_view text) {
	tap(field);
	press(End);
	while (!std::static_pointer_cast<TextField>(find(field))->text().empty()) press(Backspace);
	type(text);
}

void GameClient::logIn(std::string_view account) {
	if (!account.empty()) fill("account", account);
	tap("进入游戏");
}

bool GameClient::waitForGame() {
	return waitFor([this] { return the<GameContrl>().stateType() == StateType::Game && !find("LoadingBar_1"); },
	               "the game has loaded", 20);
}

void GameClient::enterGame(std::string_view account) {
	logIn(account);
	auto inGame = [] { return the<GameContrl>().stateType() == StateType::Game; };
	waitFor([&] { return inGame() || shows("创 建 角 色"); }, "the game or a new role");
	if (!inGame()) {
		tap("confirm");
		// Taps lead through the stories and past the battle between them.
		waitFor(
		    [this] {
			    if (shows("选择伙伴")) return true;
			    if (shows("跳 过"))
				    tap("跳 过");
			    else if (!shows("创 建 角 色"))
				    tap({320, 568});
			    return false;
		    },
		    "the first pets", 60);
		pass(1.5);
		tap("confirm");
	}
	waitForGame();
}
