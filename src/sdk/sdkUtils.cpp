#include "sdk/sdkUtils.h"

#include "core/ClientCfg.h"
#include "core/GameNet.h"
#include "sdk/LocalSDK.h"

namespace mirevale::sdk {

void SdkUtils::requireSDK() { use(std::make_unique<LocalSDK>()); }

void SdkUtils::use(std::unique_ptr<SdkAdapter> chosen) {
	adapter = std::move(chosen);
	adapter->setCallBack();
}

void SdkUtils::connectGame() {
	const auto& cfg = the<ClientCfg>();
	auto& net = the<GameNet>();
	net.is_reconnect = false;
	net.AsyncConnectGameServer(cfg.host, cfg.port);
}

} // namespace mirevale::sdk
