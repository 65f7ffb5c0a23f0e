#include "modules/pets/guardian/guardianScreens.h"

#include "modules/pets/guardian/GuardianDetailView.h"
#include "modules/pets/guardian/GuardianSelectView.h"
#include "modules/pets/guardian/GuardianView.h"
#include "player/GuardianController.h"
#include "ui/Features.h"

namespace mirevale::guardian {

void announceGuardianScreens() {
	the<Features>().announce("guardian", [](int entry) {
		if (entry <= 0) return showFighting();
		if (the<GuardianController>().guardians.orEmpty().protector(entry))
			open<GuardianDetailView>(entry);
		else
			open<GuardianSelectView>(entry);
	});
}

void showFighting() {
	if (the<GuardianController>().guardians.orEmpty().fighting())
		open<GuardianView>();
	else
		open<GuardianSelectView>(GuardianSelectView::ToFight);
}

} // namespace mirevale::guardian
