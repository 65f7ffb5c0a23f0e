#include "modules/trainer/talent/TalentController.h"

#include "modules/trainer/talent/TalentView.h"
#include "player/levels.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::talent {

TalentController::TalentController() {
	the<Features>().announce("talent", [](int) { open<TalentView>(TalentView::Own); });
	the<Features>().announce("othersTalent", [](int) { open<TalentView>(TalentView::Others); });
	listen(HOME_OPENED, [this](bool) { talents.ask(); });
	follows(talents,
	        [](const TalentTree& tree) { the<Marks>().light("talent_new", tree.rest > 0 && isFeatureOpen("talent")); });
}

} // namespace mirevale::talent
