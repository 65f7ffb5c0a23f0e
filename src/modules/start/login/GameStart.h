#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "modules/start/login/ServerChoice.h"
#include "ui/ListView.h"
#include "ui/ScreenView.h"

namespace mirevale::login {

/// The start screen: the server, the list for choosing another one, the notice of the day and the way into the game.
class GameStart : public ScreenView {
public:
	GameStart();
	~GameStart() override;

	void onEnter() override;
	void onExit() override;

private:
	/// Shows the list of servers that was fetched last.
	void createServerList();
	void showCurrent();
	void openList();
	void showRows();
	void showGroups();
	/// Makes room for the group that is open, and scrolls to it.
	void placeGroups(int open);
	int colourOf(const ServerRecord& server) const;
	Ref<Node> addRow(Node& parent, Vec2 position, const ServerRecord& server);
	void choose(const ServerRecord& server);
	/// Logs in with the current server; the automatic press at the start only signs in at the platform.
	void logIn(bool automatic);
	/// "NAME" logs that account in, "NAME?102" does so on channel 102.
	void takeTestAccount();
	/// A slow connection is no reason to press again.
	void showConnecting();
	static bool isConnecting();
	void launchFirework();

	ServerChoice choice;
	/// The panel of the list, and in it the entry of the current server and the rows.
	Ref<Node> list, currentRow;
	Ref<ScrollView> scroll;
	Ref<ListView> groupList;
	Ref<Button> serverBtn, loginBtn;
	Ref<TextField> account;
	Ref<Node> fireworks;
	double lastLogin = 0, lastSwitch = 0;
};

} // namespace mirevale::login
