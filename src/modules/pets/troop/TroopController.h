#pragma once

#include "modules/pets/troop/TroopAssistInfo.h"
#include "modules/pets/troop/troop_lang.h"
#include "ui/BaseController.h"

namespace mirevale::troop {

/// Knows the levels of the reinforcements: pets beside the formation that strengthen all that fight. Which pet stands
/// in which slot comes with the pets (PetVo::troop_pos).
class TroopController : public BaseController {
public:
	TroopController();

	Known<TroopAssistInfo> levels{64401, troop_lang, "results"};
};

} // namespace mirevale::troop
