#include "startClient.h"

#include "config/All.h"
#include "core/info.h"
#include "engine/base/Loop.h"
#include "engine/files/Files.h"
#include "engine/files/Settings.h"
#include "launch/GameContrl.h"
#include "launch/Launcher.h"
#include "launch/MainScene.h"
#include "modules/controllers.h"
#include "modules/start/login/GameState.h"
#include "modules/start/login/LoginState.h"
#include "modules/widgets.h"
#include "painting/PicturePainter.h"
#include "sdk/PhoneBridge.h"
#include "sdk/sdkUtils.h"
#include "ui/Alert.h"
#include "ui/layoutWidgets.h"

namespace mirevale {

namespace {

void useOwnFiles() {
	the<Files>().addSearchPath("src");
	the<Files>().addSearchPath("res");
}

/// What is won from now on is gone at the end unless there is room again: what failed is tried again.
void tellFullDisk() {
	the<Alert>().showAlert(
	    {.content =
	         "游戏进度无法保存，请检查磁盘空间和存档的权限。腾出空间后会自动继续保存；修复权限后请重新启动游戏。",
	     .single = true,
	     .urgent = true});
}

/// On the first start of an installation no server was chosen lately.
void resetRecentServers() {
	auto& settings = the<Settings>();
	if (settings.flag("is_delete_server_list")) return;
	for (int slot = 1; slot <= 3; ++slot) settings.setText("last_login_server" + std::to_string(slot), "0");
	settings.setFlag("is_delete_server_list", true);
}

} // namespace

bool claimData() {
	useOwnFiles();
	if (the<Files>().claimWritableFolder()) return true;
	log("Another client uses the data in {}: this one ends.", the<Files>().writableFolder().string());
	the<Alert>().showAlert({.content = "游戏已经在运行，不能同时打开两个",
	                        .confirm = [] { the<Loop>().quit(); },
	                        .countdown = 10,
	                        .single = true});
	return false;
}

void startClient() {
	useOwnFiles();
	log("Wecome ! Now initialization....");
	the<Files>().onFailure = [] { the<Loop>().callLater(tellFullDisk); };
	addLayoutWidgets();
	addFeatureWidgets();
	sdk::askPhone();
	the<Launcher>().init([] {
		// From here on all files are those of the newest update.
		the<Info>().readVersions();
		Config::loadAll();
		PicturePainter::install();
		the<MainScene>();
		auto& game = the<GameContrl>();
		the<sdk::SdkUtils>().requireSDK();
		game.makeState = [](StateType type) -> std::unique_ptr<State> {
			if (type == StateType::Game) return std::make_unique<login::GameState>(createControllers);
			return std::make_unique<login::LoginState>();
		};
		game.createState(StateType::Login);
	});
	resetRecentServers();
}

} // namespace mirevale
