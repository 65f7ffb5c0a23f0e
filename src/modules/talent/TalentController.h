#pragma once

#include "base/BaseController.h"
#include "language/Texts.h"
#include "modules/talent/TalentModel.h"

namespace mirevale::talent {

/// Knows the player's own talents, and lights "talent_new" while points are left.
class TalentController : public Controller<TalentController> {
public:
	TalentController();

	Known<TalentTree> talents{51000, talent_lang};
};

} // namespace mirevale::talent
