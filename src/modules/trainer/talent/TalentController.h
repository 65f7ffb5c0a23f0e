#pragma once

#include "modules/trainer/talent/TalentModel.h"
#include "modules/trainer/talent/talent_lang.h"
#include "ui/BaseController.h"

namespace mirevale::talent {

/// Knows the player's own talents, and lights their mark while points are left.
class TalentController : public BaseController {
public:
	TalentController();

	Known<TalentTree> talents{51000, talent_lang};
};

} // namespace mirevale::talent
