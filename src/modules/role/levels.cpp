/*
 * Compares the player's level with a required one and tells the player when it falls short; before
 * the role arrives, level 1 counts.
 */
#include "modules/role/levels.h"

#include "common/tell.h"
#include "language/Texts.h"
#include "modules/role/RoleController.h"

namespace mirevale::role {

int ownLevel() { return mainRole() ? mainRole()->level : 1; }

bool hasReached(int level) {
	const bool reached = ownLevel() >= level;
	if (!reached) refuse(formatText(other_lang["levelContent1"], level));
	return reached;
}

} // namespace mirevale::role
