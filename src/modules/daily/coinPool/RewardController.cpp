#include "modules/daily/coinPool/RewardController.h"

#include "modules/daily/coinPool/RewardPoolView.h"
#include "modules/daily/coinPool/goldRain.h"
#include "pieces/HomeIcons.h"
#include "player/levels.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/tell.h"
#include "ui/withOpenings.h"

namespace mirevale::coinPool {

RewardController::RewardController() {
	RegisterProtocal(64003, &RewardController::coinsRain);
	the<Features>().announce("coinPool", [this](int) { onEnter(); });
	listen(HOME_SEEN, [this] { time.ask(); });
	follows(time, [this](const PoolTime& now) { follow(now); });
}

void RewardController::onEnter() {
	if (time.orEmpty().left > 0) return void(open<RewardPoolView>());
	refuse(withOpenings(coinPool_lang["closed"]));
	// If it has just opened, the answer calls the player.
	time.ask();
}

void RewardController::follow(const PoolTime& now) {
	if (!isFeatureOpen("coinPool")) return;
	auto& icons = the<HomeIcons>();
	const bool opens = now.left > 0;
	if (opens)
		icons.show(HomeIcon::RewardPool, {.seconds = now.left, .onEnd = [this] { time.ask(); }});
	else
		icons.hide(HomeIcon::RewardPool);
	if (!std::exchange(isOpen, opens) && opens)
		the<Alert>().showAlert(
		    {.content = std::string(coinPool_lang["opened"]), .title = "提  示", .confirm = [this] { onEnter(); }});
}

void RewardController::coinsRain() {
	constexpr int rains = 1;
	if (ReadFmt<"c">() == rains) goldRain();
}

} // namespace mirevale::coinPool
