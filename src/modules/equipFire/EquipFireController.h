#pragma once

#include "base/BaseController.h"

namespace mirevale::equipFire {

/// Leads the smelting furnace and the forge.
class EquipFireController : public Controller<EquipFireController> {};

} // namespace mirevale::equipFire
