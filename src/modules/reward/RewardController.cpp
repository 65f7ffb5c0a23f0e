/*
 * Follows how long the reward pool stays open and keeps its home icon in step. The time is asked
 * when the home screen first opens and again when the icon's countdown ends; follow() acts on the
 * news.
 */
#include "modules/reward/RewardController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"
#include "modules/mainUI/MainUIView.h"
#include "modules/reward/RewardPoolView.h"
#include "modules/reward/goldRain.h"
#include "modules/role/levels.h"

namespace mirevale::reward {

RewardController::RewardController() {
	RegisterProtocal(64003, &RewardController::response64003);
	the<Features>().announce("reward", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) time.ask();
	});
	follows(time, [this](const PoolTime& now) { follow(now); });
}

void RewardController::onEnter() {
	if (!role::hasReached(openLevel)) return;
	if (time.orEmpty().left <= 0) return refuse(reward_lang["closed"]);
	open<RewardPoolView>();
}

void RewardController::follow(const PoolTime& now) {
	// Returning before isOpen is touched means that a player who reaches the level later still
	// gets the alert with the next news of an open pool.
	if (role::ownLevel() < openLevel) return;
	auto& icons = the<mainUI::HomeIcons>();
	const bool opens = now.left > 0;
	if (opens)
		icons.show(mainUI::HomeIcon::RewardPool, {.seconds = now.left, .onEnd = [this] { time.ask(); }});
	else
		icons.hide(mainUI::HomeIcon::RewardPool);
	// The icon takes each new time, but the alert and the way home follow only a change between
	// open and closed.
	if (std::exchange(isOpen, opens) == opens) return;
	if (opens)
		Alert::getInstance().showAlert(
		    {.content = std::string(reward_lang["opened"]), .title = "提  示", .confirm = [this] { onEnter(); }});
	else if (!the<mainUI::MainUIView>().isShown())
		the<Features>().open("mainUI");
}

void RewardController::response64003() {
	constexpr int rains = 1;
	if (ReadFmt<"c">() == rains) goldRain();
}

} // namespace mirevale::reward
