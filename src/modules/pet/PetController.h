#pragma once

#include "base/BaseController.h"

namespace mirevale::pet {

/// One of the player's pets.
struct PetVo {
	int pet_lv = 1;
};

/// What the server told of the player's pets.
struct PetModel {
	/// Those that fight for the player.
	std::vector<PetVo> pet_fight_list;
};

/// Leads the pets.
class PetController : public Controller<PetController> {
public:
	/// Opens the pet screen.
	void onEnter();

	PetModel model;
};

} // namespace mirevale::pet
