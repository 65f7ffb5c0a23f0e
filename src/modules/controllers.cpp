#include "modules/controllers.h"

#include "modules/bag/BagController.h"
#include "modules/mail/MailController.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"

namespace mirevale {

void createControllers() {
	the<role::RoleController>();
	the<bag::BagController>();
	the<mail::MailController>();
	the<pet::PetController>();
}

} // namespace mirevale
