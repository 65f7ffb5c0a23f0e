#include "modules/activities/activity/play/owned.h"

#include "player/BagController.h"
#include "player/RoleController.h"
#include "player/ownCoins.h"

namespace mirevale::activity {

void setDiamonds(int golds) {
	setOwnDiamonds(golds);
	the<BagController>().request15001(LOCATION_BAG);
}

void askWhatIsOwned() {
	the<RoleController>().request13001();
	the<BagController>().request15001(LOCATION_BAG);
}

} // namespace mirevale::activity
