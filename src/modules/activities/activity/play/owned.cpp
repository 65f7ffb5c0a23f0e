#include "modules/activities/activity/play/owned.h"

#include "player/BagController.h"
#include "player/RoleController.h"
#include "player/ownCoins.h"

namespace mirevale::activity {

void setDiamonds(int golds) {
	setOwnDiamonds(golds);
	the<BagController>().askFor(LOCATION_BAG);
}

void askWhatIsOwned() {
	the<RoleController>().record.ask();
	the<BagController>().askFor(LOCATION_BAG);
}

} // namespace mirevale::activity
