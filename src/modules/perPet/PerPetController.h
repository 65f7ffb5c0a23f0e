#pragma once

#include "base/BaseController.h"

namespace mirevale::perPet {

/// Leads the pet trial.
class PerPetController : public Controller<PerPetController> {};

} // namespace mirevale::perPet
