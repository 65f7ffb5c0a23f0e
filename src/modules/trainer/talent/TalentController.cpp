#include "modules/trainer/talent/TalentController.h"

#include "config/Feature.h"
#include "modules/trainer/talent/TalentView.h"
#include "player/RoleController.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::talent {

TalentController::TalentController() {
	the<Features>().announce("talent", [](int) { open<TalentView>(TalentView::Own); });
	the<Features>().announce("othersTalent", [](int) { open<TalentView>(TalentView::Others); });
	listen(HOME_SEEN, [this] { talents.ask(); });
	follows(talents, [](const TalentTree& tree) {
		const auto* role = mainRole();
		the<Marks>().light("trainer.talent", tree.rest > 0 && role && role->turn_lv >= Config::levelOf("talent"));
	});
}

} // namespace mirevale::talent
