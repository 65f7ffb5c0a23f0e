/*
 * Opens the talent screens by feature name, asks for the talents whenever home opens, and judges
 * the "talent_new" mark from the tree that comes.
 */
#include "modules/talent/TalentController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/RoleController.h"
#include "modules/talent/TalentView.h"

namespace mirevale::talent {

TalentController::TalentController() {
	the<Features>().announce("talent", [](int) { open<TalentView>(TalentView::Own); });
	the<Features>().announce("othersTalent", [](int) { open<TalentView>(TalentView::Others); });
	listen(HOME_OPENED, [this](bool) { talents.ask(); });
	follows(talents, [](const TalentTree& tree) {
		constexpr int needed = 60;
		const auto* role = role::mainRole();
		// Without a role, or at turn_lv 59, the mark stays dark however many points are left.
		the<Marks>().light("talent_new", tree.rest > 0 && role && role->turn_lv >= needed);
	});
}

} // namespace mirevale::talent
