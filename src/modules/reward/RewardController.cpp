#include "modules/reward/RewardController.h"

#include "common/Alert.h"
#include "common/Features.h"
#include "common/tell.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"
#include "modules/mainUI/MainUIView.h"
#include "modules/reward/RewardPoolResult.h"
#include "modules/reward/RewardPoolView.h"
#include "modules/reward/goldRain.h"
#include "modules/role/levels.h"

#include <algorithm>

namespace mirevale::reward {

void PoolVo::read(engine::MessageReader& message) {
	std::tie(pool, price) = message.read<"Ii">();
	// The ranks of prizes, which no screen shows.
	message.list<"cc">();
	for (auto& [name, coins] : message.list<"si">()) winners.push_back({std::move(name), coins});
	std::ranges::stable_sort(winners, std::greater(), &WinnerVo::rewardCoin);
}

RewardController::RewardController() {
	RegisterProtocal(64000, &RewardController::response64000);
	RegisterProtocal(64001, &RewardController::response64001);
	RegisterProtocal(64002, &RewardController::response64002);
	RegisterProtocal(64003, &RewardController::response64003);
	the<Features>().announce("reward", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool first) {
		if (!first) return;
		atLogin = true;
		request64002();
	});
}

void RewardController::onReconnect() { request64000(); }

void RewardController::onEnter() {
	if (!role::hasReached(openLevel)) return;
	if (Sign_id <= 0) return refuse(reward_lang["closed"]);
	open<RewardPoolView>();
}

void RewardController::response64000() {
	PoolVo told;
	told.read(the<GameNet>().message());
	model = std::move(told);
	fire(REWARD_POOL);
}

void RewardController::response64001() {
	if (!succeeded(reward_lang)) return;
	std::vector<PrizeVo> prizes;
	for (auto [rank, type, num] : ReadList<"cii">())
		if (type > 0 && num > 0) prizes.push_back({rank, type, num});
	request64000();
	if (prizes.empty()) return refuse(reward_lang["nothing"]);
	open<RewardPoolResult>(std::move(prizes));
}

void RewardController::response64002() {
	const int seconds = ReadFmt<"i">();
	// Whoever has only just come home may have gone on already, and isn't called back.
	const bool stay = std::exchange(atLogin, false);
	if (role::ownLevel() < openLevel) return;
	Sign_id = std::max(0, seconds);
	auto& icons = the<mainUI::HomeIcons>();
	if (Sign_id > 0) {
		icons.show(mainUI::HomeIcon::RewardPool,
		           {.seconds = static_cast<double>(Sign_id), .onEnd = [this] { request64002(); }});
		Alert::getInstance().showAlert(
		    {.content = std::string(reward_lang["opened"]), .title = "提  示", .confirm = [this] { onEnter(); }});
		return;
	}
	icons.hide(mainUI::HomeIcon::RewardPool);
	if (!stay && !the<mainUI::MainUIView>().isShown()) the<Features>().open("mainUI");
}

void RewardController::response64003() {
	constexpr int rains = 1;
	if (ReadFmt<"c">() == rains) goldRain();
}

} // namespace mirevale::reward
