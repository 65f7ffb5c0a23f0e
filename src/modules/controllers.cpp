#include "modules/controllers.h"

#include "modules/bag/BagController.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"

namespace mirevale {

void createControllers() {
	the<role::RoleController>();
	the<bag::BagController>();
	the<pet::PetController>();
}

} // namespace mirevale
