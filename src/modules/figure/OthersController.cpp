/*
 * Asks for a player, opens the screen once the trainer has come, and asks for the team after that.
 * The team is stored in player and announced with OTHER_PETS, so the screen has to do without pets
 * at first.
 */
#include "modules/figure/OthersController.h"

#include "base/ModulesManager.h"
#include "modules/figure/OthersInfo.h"

namespace mirevale::figure {

namespace {

const BaseView* openScreen() {
	for (const auto* view : the<ModulesManager>().getAllView())
		if (dynamic_cast<const ScreenView*>(view)) return view;
	return nullptr;
}

} // namespace

OthersController::OthersController() {
	RegisterProtocal(13004, &OthersController::response13004);
	// The second is for players of other servers.
	for (int id : {13005, 38010}) RegisterProtocal(id, &OthersController::response13005);
}

void OthersController::request13004(const Key& who, bool isFar) {
	asked = who;
	askedFrom = openScreen();
	constexpr int near = 13004, far = 38007;
	AskGame<"k">(isFar ? far : near, who);
}

void OthersController::response13004() {
	auto card = the<GameNet>().message().read<OtherPlayer>();
	// The answer counts if it is for the player asked about last and openScreen() still finds the
	// same screen. Clearing asked afterwards makes a second answer for that player fail this test.
	if (card.key != asked || openScreen() != askedFrom) return;
	asked = {};
	player = std::move(card);
	open<OthersInfo>();
	askTeam();
}

void OthersController::askTeam() { teams.ask<"k">(player.key, player.isCross ? 38010 : 13005, player.key); }

void OthersController::onReconnect() {
	if (the<OthersInfo>().isShown()) askTeam();
}

void OthersController::response13005() {
	const auto owner = teams.take();
	auto pets = ReadList<OtherPet>();
	std::optional<guardian::GuardianVo> guardian;
	if (ReadFmt<"h">() == 1) guardian = the<GameNet>().message().read<guardian::GuardianVo>();
	// It may be late.
	if (owner != player.key) return;
	player.pets = std::move(pets);
	player.guardian = std::move(guardian);
	fire(OTHER_PETS);
}

} // namespace mirevale::figure
