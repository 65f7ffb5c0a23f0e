#include "core/startClient.h"

#include "common/PicturePainter.h"
#include "common/layoutWidgets.h"
#include "config/All.h"
#include "core/GameContrl.h"
#include "core/Launcher.h"
#include "core/MainScene.h"
#include "core/info.h"
#include "engine/files/Files.h"
#include "engine/files/Settings.h"
#include "sdk/PhoneBridge.h"

namespace mirevale {

namespace {

/// On the first start of an installation no server was chosen lately.
void resetRecentServers() {
	auto& settings = the<Settings>();
	if (settings.flag("is_delete_server_list")) return;
	for (int slot = 1; slot <= 3; ++slot) settings.setText("last_login_server" + std::to_string(slot), "0");
	settings.setFlag("is_delete_server_list", true);
}

} // namespace

void startClient() {
	the<Files>().addSearchPath("src");
	the<Files>().addSearchPath("res");
	log("Wecome ! Now initialization....");
	addLayoutWidgets();
	sdk::askPhone();
	the<Launcher>().init([] {
		// From here on all files are those of the newest update.
		the<Info>().readVersions();
		Config::loadAll();
		PicturePainter::install();
		the<MainScene>();
		the<GameContrl>().createState(StateType::Connect);
	});
	resetRecentServers();
}

} // namespace mirevale
