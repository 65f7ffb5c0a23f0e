/*
 * Takes in the player's own role and starts what depends on it. The first 13001 sets off the
 * requests for the other modules' data; later ones replace the role, and after a reconnect the
 * figure and the bag are asked for again.
 */
#include "modules/role/RoleController.h"

#include "core/ClientCfg.h"
#include "core/CurrentPlayer.h"
#include "core/GameContrl.h"
#include "core/display.h"
#include "core/info.h"
#include "modules/bag/BagController.h"
#include "modules/role/RoleEvents.h"
#include "modules/role/RoleUtils.h"
#include "utils/utils.h"

namespace mirevale::role {

RoleController::RoleController()
    : heartbeat(make<Node>())
    , afterEntry(make<Node>()) {
	// Two nodes keep the timers apart: stopping the heartbeat's actions leaves the delayed
	// requests of afterEntry alone.
	the<Display>().AIR_GROUP->add(heartbeat);
	the<Display>().AIR_GROUP->add(afterEntry);
	RegisterProtocal(13001, &RoleController::response13001);
	RegisterProtocal(13010, &RoleController::response13010);
	RegisterProtocal(13021, &RoleController::response13021);
}

RoleController::~RoleController() {
	// The timers on these nodes capture this, so they must not outlive the controller.
	heartbeat->remove();
	afterEntry->remove();
}

void RoleController::response13001() {
	auto role = std::make_unique<RoleVo>();
	int64_t serverTime = role->read(the<GameNet>().message());
	role->uid = RoleUtils::uniqueId(role->id, role->server_id, role->plat_id);
	// The VIP answer, 28000, is what fills vip_exp, so the new role takes it over from the former
	// one.
	if (model.mainRole) role->vip_exp = model.mainRole->vip_exp;
	the<CurrentPlayer>().uid = role->uid;
	the<Info>().server_time = serverTime;
	the<ClientCfg>().server_id = std::to_string(role->server_id);
	model.mainRole = std::move(role);

	if (!std::exchange(oneTimeSign, true)) requestEverything();
	fire(GlobalEventType::FIGURE_UPDATE);
	if (the<GameNet>().is_reconnect) {
		auto& bag = bag::BagController::getInstance();
		bag.request15001(LOCATION_FIGURE);
		bag.request15001(LOCATION_BAG);
	}
}

void RoleController::requestEverything() {
	the<GameContrl>().state().onRun(15);
	auto& bag = bag::BagController::getInstance();
	for (auto location : {LOCATION_FIGURE, LOCATION_BAG, LOCATION_SPRITE}) bag.request15001(location);
	// The guild, skills, guardians, pets, VIP state, gems and the magic treasure.
	afterEntry->after(0.4, [this] {
		for (int id : {18004, 14000, 58001, 50001, 28000, 17000, 37000}) AskGame(id);
	});
	request13010();
}

void RoleController::response13010() { model.fightSettings = Split(ReadFmt<"s">(), ","); }

void RoleController::request13020() {
	// Stopping first keeps a repeated call from leaving two heartbeats running.
	heartbeat->stopActions();
	heartbeat->every(5, [this] { SendFmtToGame(13020); });
}

void RoleController::response13021() {
	auto [kind, time] = ReadFmt<"ci">();
	fire(GlobalEventType::GET_SERVER_TIME, kind, time);
}

} // namespace mirevale::role
