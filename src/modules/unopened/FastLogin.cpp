/*
 * Lets somebody pick a configured server, type an account and connect. Both choices are kept in
 * the settings and offered again the next time. Servers are counted from 1, so each access to the
 * list subtracts 1.
 */
#include "modules/unopened/FastLogin.h"

#include "core/ClientCfg.h"
#include "engine/files/Settings.h"
#include "engine/ui/Layouts.h"
#include "sdk/sdkUtils.h"
#include "ui/UITools.h"

namespace mirevale::login {

namespace {

constexpr auto accountKey = "last_login_account", serverKey = "last_login_server";
/// The panel has buttons for so many servers.
constexpr int mostServers = 5;

} // namespace

// At least 1, because a missing or negative number would lead to an index below 0.
FastLogin::FastLogin()
    : chosen(static_cast<int>(std::max<int64_t>(the<Settings>().number(serverKey), 1))) {
	auto view = loadLayout("login/fastLogin.xml");
	add(view);
	servers = view->find("Panel_4");
	serverBtn = view->find<Button>("server_btn");
	account = view->find<TextField>("input_txt");
	account->setText(the<Settings>().text(accountKey));
	const auto& list = the<ClientCfg>().Server;
	for (int i = 1; i <= mostServers; ++i) {
		auto button = servers->find<Button>("Button_" + std::to_string(i));
		button->setVisible(i <= static_cast<int>(list.size()));
		// Only a visible button has a server behind it, so the list is not read past its end.
		if (button->visible()) button->setTitle(list[static_cast<size_t>(i - 1)].name);
		UITools::initButton(button, [this, i] { choose(i); });
	}
	// Also hides the panel of servers and labels the button, which completes the starting state.
	choose(chosen);
	UITools::initButton(serverBtn, [this] { servers->setVisible(true); });
	UITools::initButton(view->find("login_btn"), [this] { logIn(); });
}

void FastLogin::choose(int server) {
	servers->setVisible(false);
	const auto& list = the<ClientCfg>().Server;
	// A remembered number can exceed a list that has become shorter; the title then stays as it
	// is, and logIn() leaves host and port untouched.
	if (server > static_cast<int>(list.size())) return;
	chosen = server;
	serverBtn->setTitle(list[static_cast<size_t>(server - 1)].name);
}

void FastLogin::logIn() {
	auto& cfg = the<ClientCfg>();
	if (chosen <= static_cast<int>(cfg.Server.size())) {
		const auto& server = cfg.Server[static_cast<size_t>(chosen - 1)];
		cfg.host = server.host;
		cfg.port = server.port;
	}
	// The configuration is filled before connectGame(), which is handed nothing.
	cfg.account_id = account->text();
	auto& settings = the<Settings>();
	settings.setNumber(serverKey, chosen);
	settings.setText(accountKey, cfg.account_id);
	settings.flush();
	the<sdk::SdkUtils>().connectGame();
}

} // namespace mirevale::login
