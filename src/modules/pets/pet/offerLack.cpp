#include "modules/pets/pet/offerLack.h"

#include "modules/activities/activity/ActivityController.h"
#include "ui/UITools.h"

namespace mirevale::pet {

void offerLack(int code) {
	constexpr int noDiamonds = 8, noCoins = 9, noMaterial = 14;
	// An activity that sells materials goes before the shop.
	constexpr int evolution = 21;
	if (code == noCoins) UITools::showLeader(UITools::Coins);
	if (code == noDiamonds) UITools::showLeader(UITools::Diamonds);
	if (code != noMaterial) return;
	if (the<activity::ActivityController>().runs(evolution))
		UITools::showLeader(UITools::Materials);
	else
		UITools::showLeader(UITools::Goods, "材料");
}

} // namespace mirevale::pet
