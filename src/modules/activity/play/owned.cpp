#include "modules/activity/play/owned.h"

#include "modules/bag/BagController.h"
#include "modules/role/RoleController.h"
#include "modules/role/ownCoins.h"

namespace mirevale::activity {

void setDiamonds(int golds) {
	role::setOwnDiamonds(golds);
	the<bag::BagController>().request15001(LOCATION_BAG);
}

void askWhatIsOwned() {
	the<role::RoleController>().request13001();
	the<bag::BagController>().request15001(LOCATION_BAG);
}

} // namespace mirevale::activity
