#include "modules/pets/troop/TroopController.h"

#include "modules/pets/troop/TroopView.h"
#include "ui/Features.h"

namespace mirevale::troop {

TroopController::TroopController() {
	the<Features>().announce("troop", [](int) { open<TroopView>(); });
}

} // namespace mirevale::troop
