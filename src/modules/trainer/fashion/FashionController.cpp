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
	RegisterProtocal(61508, &FashionController::response61508);
	the<Features>().announce("fashion", [](int) { open<FashionView>(); });
}

void FashionController::response61508() {
	const int type = ReadFmt<"c">();
	tell(formatText(fashion_lang.list("content")[6], FashionUtils::nameOf(type)));
	// It may have completed a suit.
	askPower();
}

void askPower() {
	the<RoleController>().request13001();
	the<PetController>().request50001();
}

} // namespace mirevale::fashion
