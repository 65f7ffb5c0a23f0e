/*
 * Handles the answer to a rebirth: after a success it tells the player, asks again for the data of
 * the campaign, the role and the pets, and lets an open view celebrate.
 */
#include "modules/turnLife/TurnLifeController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"
#include "modules/turnLife/TurnLifeView.h"

namespace mirevale::turnLife {

TurnLifeController::TurnLifeController() {
	RegisterProtocal(32000, &TurnLifeController::response32000);
	the<Features>().announce("turnLife", [](int) { open<TurnLifeView>(); });
}

void TurnLifeController::response32000() {
	if (!succeeded(turnLife_lang)) return;
	tell(turnLife_lang.result(1));
	constexpr int campaign = 12001;
	AskGame(campaign);
	role::RoleController::getInstance().request13001();
	pet::PetController::getInstance().request50001();
	// A closed view is left alone, because the celebration ends by calling onExit().
	if (auto& view = the<TurnLifeView>(); view.isShown()) view.celebrate();
}

} // namespace mirevale::turnLife
