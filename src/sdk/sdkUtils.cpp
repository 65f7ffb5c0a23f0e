#include "sdk/sdkUtils.h"

#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/GameNet.h"
#include "core/info.h"
#include "launch/GameContrl.h"
#include "sdk/HalvoIOSSDK.h"
#include "sdk/LocalSDK.h"
#include "sdk/SingleSDK.h"

namespace mirevale::sdk {

void SdkUtils::requireSDK() {
	auto platform = the<Info>().plat_id;
	if (platform == Platform::Ios)
		use(std::make_unique<HalvoIOSSDK>());
	else if (platform == Platform::Android && the<Edition>().MIREVALE_SDK_TYPE == "android")
		use(std::make_unique<SingleSDK>());
	else
		use(std::make_unique<LocalSDK>());
}

void SdkUtils::use(std::unique_ptr<SdkAdapter> chosen) {
	adapter = std::move(chosen);
	adapter->setCallBack();
}

void SdkUtils::connectGame() {
	// A platform may sign somebody in while a game runs, as after a failed switch of accounts.
	if (the<GameContrl>().stateType() == StateType::Game) the<GameContrl>().logout();
	const auto& cfg = the<ClientCfg>();
	auto& net = the<GameNet>();
	net.is_reconnect = false;
	net.AsyncConnectGameServer(cfg.host, cfg.port);
}

} // namespace mirevale::sdk
