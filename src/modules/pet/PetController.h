#pragma once

#include "base/BaseController.h"

namespace mirevale::pet {

/// Leads the pets.
class PetController : public Controller<PetController> {
public:
	/// Opens the pet screen.
	void onEnter();
};

} // namespace mirevale::pet
