/*
 * Opens the costume screen for the feature "fashion" and handles message 61508, which names a
 * costume by its type. The player is told its name, and the figures of the trainer and the pets
 * are then requested again.
 */
#include "modules/fashion/FashionController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/fashion/FashionView.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"

namespace mirevale::fashion {

FashionController::FashionController() {
	RegisterProtocal(61508, &FashionController::response61508);
	the<Features>().announce("fashion", [](int) { open<FashionView>(); });
}

void FashionController::response61508() {
	// The type is all that is read from the message; nameOf turns it into the name for the text.
	const int type = ReadFmt<"c">();
	tell(formatText(FashionWords.list("content")[6], FashionUtils::nameOf(type)));
	// It may have completed a suit.
	askPower();
}

void askPower() {
	role::RoleController::getInstance().request13001();
	pet::PetController::getInstance().request50001();
}

} // namespace mirevale::fashion
