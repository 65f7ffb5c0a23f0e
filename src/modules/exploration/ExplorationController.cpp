#include "modules/exploration/ExplorationController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "engine/base/Clock.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/exploration/ExplorationEvents.h"
#include "modules/exploration/ExplorationView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/RoleController.h"

namespace mirevale::exploration {

ExplorationController::ExplorationController() {
	RegisterProtocal(60010, &ExplorationController::response60010);
	RegisterProtocal(60011, &ExplorationController::response60011);
	RegisterProtocal(60020, &ExplorationController::response60020);
	the<Features>().announce("exploration", [this](int) { onEnter(); });
	// Tries come back with time.
	listen(HOME_OPENED, [this](bool) { request60010(); });
}

void ExplorationController::onReconnect() {
	sent.reset();
	request60010();
}

void ExplorationController::onEnter() {
	if (role::mainRole() && role::mainRole()->turn_lv >= openLevel) return void(open<ExplorationView>());
	refuse(formatText(other_lang["levelContent1"], openLevel));
}

bool ExplorationController::isUnderway() const {
	constexpr double patience = 5;
	return sent && the<Clock>().steady() < *sent + patience;
}

void ExplorationController::request60011() {
	if (isUnderway()) return;
	refused = false;
	if (SendFmtToGame(60011)) sent = the<Clock>().steady();
}

void ExplorationController::request60020() {
	if (SendFmtToGame(60020)) model.diamond.reset();
}

void ExplorationController::response60010() {
	auto [times, diamond, refreshtime, unused, alltimes] = ReadFmt<"hihch">();
	model.times = times;
	model.diamond = diamond;
	model.refreshtime = std::max(0, refreshtime);
	model.alltimes = alltimes;
	tellTries();
	// The try was one too many, which the player learns now.
	if (model.times == 0 && std::exchange(refused, false)) fire(EXPLORATION_USED_UP);
}

void ExplorationController::response60011() {
	sent.reset();
	// Also after a refusal the tries are not what they seemed.
	request60010();
	constexpr int success = 1;
	refused = ReadFmt<"c">() != success;
	if (refused) return;
	Gains gains;
	std::tie(gains.goodsID, gains.goodsnum, gains.money, gains.exp, gains.crit) = ReadFmt<"iiiic">();
	model.gains = gains;
	model.times = std::max(0, model.times - 1);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	role::RoleController::getInstance().request13001();
	fire(EXPLORATION_FOUND);
}

void ExplorationController::response60020() {
	constexpr int success = 1;
	const bool done = ReadFmt<"c">() == success;
	if (done) {
		model.times = ReadFmt<"h">();
		role::RoleController::getInstance().request13001();
		tellTries();
	}
	request60010();
}

void ExplorationController::tellTries() {
	constexpr int many = 30;
	the<Marks>().light("exploration_new",
	                   model.times >= many && role::mainRole() && role::mainRole()->level >= openLevel);
	fire(EXPLORATION_STATE);
}

} // namespace mirevale::exploration
