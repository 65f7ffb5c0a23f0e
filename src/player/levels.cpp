#include "player/levels.h"

#include "language/Texts.h"
#include "player/RoleController.h"
#include "ui/tell.h"

namespace mirevale {

int ownLevel() { return mainRole() ? mainRole()->level : 1; }

bool hasReached(int level) {
	const bool reached = ownLevel() >= level;
	if (!reached) refuse(formatText(other_lang["levelContent1"], level));
	return reached;
}

} // namespace mirevale
