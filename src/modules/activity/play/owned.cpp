#include "modules/activity/play/owned.h"

#include "modules/bag/BagController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"

namespace mirevale::activity {

void setDiamonds(int golds) {
	if (auto* role = role::mainRole()) role->golds = golds;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
	the<bag::BagController>().request15001(LOCATION_BAG);
}

void askWhatIsOwned() {
	the<role::RoleController>().request13001();
	the<bag::BagController>().request15001(LOCATION_BAG);
}

} // namespace mirevale::activity
