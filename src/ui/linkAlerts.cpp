#include "ui/linkAlerts.h"

#include "core/GameNet.h"
#include "engine/base/Loop.h"
#include "ui/Alert.h"

namespace mirevale {

namespace {
constexpr auto unstable = "您的网络不稳定，请保证在网络通畅的情况下进行游戏";
constexpr auto lostLink = "您已经断开连接，是否重连？";
} // namespace

void showLinkAlerts() {
	auto& net = the<GameNet>();
	net.onUnreachable = [] {
		the<Alert>().showAlert({.content = unstable,
		                        .title = "提  示",
		                        .confirm = [] { the<Loop>().quit(); },
		                        .single = true,
		                        .urgent = true});
	};
	// The platform may log the player in anew while the question stands there.
	net.onLost = [&net] {
		the<Alert>().showAlert({.content = lostLink,
		                        .title = "提  示",
		                        .confirm =
		                            [&net] {
			                            if (!net.IsGameConnected()) net.Reconnect();
		                            },
		                        .single = true,
		                        .urgent = true,
		                        .needed = [&net] { return !net.IsGameConnected(); }});
	};
}

} // namespace mirevale
