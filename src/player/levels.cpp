#include "player/levels.h"

#include "config/Feature.h"
#include "language/formatText.h"
#include "player/RoleController.h"
#include "player/other_lang.h"
#include "ui/tell.h"

namespace mirevale {

int ownLevel() { return mainRole() ? mainRole()->level : 1; }

bool hasReached(int level) {
	const bool reached = ownLevel() >= level;
	if (!reached) refuse(formatText(other_lang["levelContent1"], level));
	return reached;
}

bool isFeatureOpen(std::string_view feature) {
	const auto* row = Config::findFeature(feature);
	if (!row) return true;
	return (row->sinceRebirth && mainRole() ? mainRole()->turn_lv : ownLevel()) >= row->level;
}

bool mayOpen(std::string_view feature) {
	if (isFeatureOpen(feature)) return true;
	const auto& row = *Config::findFeature(feature);
	refuse(formatText(row.refusal.empty() ? other_lang["levelContent1"] : std::string_view(row.refusal), row.level));
	return false;
}

} // namespace mirevale
