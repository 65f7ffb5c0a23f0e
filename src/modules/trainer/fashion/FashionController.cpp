#include "modules/trainer/fashion/FashionController.h"

#include "language/formatText.h"
#include "modules/trainer/fashion/FashionView.h"
#include "modules/trainer/fashion/fashion_lang.h"
#include "player/FashionUtils.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "ui/Features.h"
#include "ui/tell.h"

namespace mirevale::fashion {

FashionController::FashionController() {
	RegisterProtocal(61508, &FashionController::costumeWon);
	the<Features>().announce("fashion", [](int) { open<FashionView>(); });
}

void FashionController::costumeWon() {
	const int type = ReadFmt<"c">();
	tell(formatText(fashion_lang.list("content")[6], FashionUtils::nameOf(type)));
	// It may have completed a suit.
	the<RoleController>().record.ask();
	the<PetController>().pets.ask();
}

} // namespace mirevale::fashion
