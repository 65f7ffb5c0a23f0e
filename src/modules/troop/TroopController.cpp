/*
 * Announces "troop" to the features, so that this name opens the reinforcements' view; the number
 * handed over is ignored.
 */
#include "modules/troop/TroopController.h"

#include "common/Features.h"
#include "modules/troop/TroopView.h"

namespace mirevale::troop {

TroopController::TroopController() {
	the<Features>().announce("troop", [](int) { open<TroopView>(); });
}

} // namespace mirevale::troop
