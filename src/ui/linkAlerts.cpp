#include "ui/linkAlerts.h"

#include "core/GameNet.h"
#include "core/display.h"
#include "engine/base/Loop.h"
#include "ui/Alert.h"
#include "ui/LoadingTip.h"

namespace mirevale {

namespace {
constexpr auto unstable = "您的网络不稳定，请保证在网络通畅的情况下进行游戏";
constexpr auto lostLink = "您已经断开连接，是否重连？";

/// Takes all taps until the login is renewed.
void showReconnecting() {
	if (!the<GameNet>().IsConnecting()) return the<LoadingTip>().onExit();
	constexpr double moment = 0.1;
	the<LoadingTip>().onEnter(2 * moment, "重新连接中...");
	the<Display>().TOP_GROUP->after(moment, showReconnecting);
}
} // namespace

void reconnect() {
	the<GameNet>().Reconnect();
	showReconnecting();
}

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
			                            if (!net.IsGameConnected()) reconnect();
		                            },
		                        .single = true,
		                        .urgent = true,
		                        .needed = [&net] { return !net.IsGameConnected(); }});
	};
}

} // namespace mirevale
