/*
 * Decides which guardian screen opens for an entry: zero or less leads to the fighting guardian,
 * or to choosing one if none fights.
 */
#include "modules/guardian/guardianScreens.h"

#include "common/Features.h"
#include "modules/guardian/GuardianController.h"
#include "modules/guardian/GuardianDetailView.h"
#include "modules/guardian/GuardianSelectView.h"
#include "modules/guardian/GuardianView.h"

namespace mirevale::guardian {

void announceGuardianScreens() {
	the<Features>().announce("guardian", [](int entry) {
		if (entry <= 0) return showFighting();
		// A positive entry that has a protector shows its details; otherwise one is chosen for
		// that entry.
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
