#include "player/ownCoins.h"

#include "player/RoleController.h"
#include "player/RoleEvents.h"

namespace mirevale {

int64_t ownCoins() { return mainRole() ? int64_t{mainRole()->coins} : 0; }
int ownDiamonds() { return mainRole() ? mainRole()->golds : 0; }

void setOwnCoins(uint32_t coins) {
	auto* role = mainRole();
	if (!role || role->coins == coins) return;
	role->coins = coins;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
}

void setOwnDiamonds(int diamonds) {
	auto* role = mainRole();
	if (!role || role->golds == diamonds) return;
	role->golds = diamonds;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
}

} // namespace mirevale
