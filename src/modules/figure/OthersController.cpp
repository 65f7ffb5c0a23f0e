#include "modules/figure/OthersController.h"

#include "modules/figure/OthersInfo.h"

namespace mirevale::figure {

OthersController::OthersController() {
	RegisterProtocal(13004, &OthersController::response13004);
	// The second is for players of other servers.
	for (int id : {13005, 38010}) RegisterProtocal(id, &OthersController::response13005);
}

void OthersController::response13004() {
	player = the<GameNet>().message().read<OtherPlayer>();
	open<OthersInfo>();
	AskGame<"ihh">(player.isCross ? 38010 : 13005, player.id, player.server_id, player.plat_id);
}

void OthersController::response13005() {
	auto pets = ReadList<OtherPet>();
	std::optional<guardian::GuardianVo> guardian;
	if (ReadFmt<"h">() == 1) guardian = the<GameNet>().message().read<guardian::GuardianVo>();
	// The answer doesn't say whose they are, and may be late.
	if (!player.owns(pets)) return;
	player.pets = std::move(pets);
	player.guardian = std::move(guardian);
	fire(OTHER_PETS);
}

} // namespace mirevale::figure
