#include "modules/trainer/figure/OthersController.h"

#include "modules/trainer/figure/OthersInfo.h"
#include "player/RoleEvents.h"
#include "ui/ModulesManager.h"

namespace mirevale::figure {

namespace {
constexpr int near = 13004, far = 38007;
}

OthersController::OthersController() {
	// Nobody promises under which of them the card of somebody far away comes.
	for (int id : {near, far}) RegisterProtocal(id, &OthersController::showCard);
	listen(GlobalEventType::PLAYER_WANTED, [this](const Key& who, bool isFar) { showPlayer(who, isFar); });
}

void OthersController::showPlayer(const Key& who, bool isFar) {
	asked = who;
	askedAt = the<ModulesManager>().visit();
	the<GameNet>().SendToGame(MessageWriter(isFar ? far : near).write<"k">(who));
}

void OthersController::showCard() {
	auto card = the<GameNet>().message().read<OtherPlayer>();
	if (card.key != asked || the<ModulesManager>().visit() != askedAt) return;
	asked = {};
	player = std::move(card);
	open<OthersInfo>(player);
}

} // namespace mirevale::figure
