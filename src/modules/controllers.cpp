#include "modules/controllers.h"

#include "modules/bag/BagController.h"
#include "modules/loginNotice/LoginNoticeController.h"
#include "modules/mail/MailController.h"
#include "modules/mainUI/MainUIController.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"

namespace mirevale {

void createControllers() {
	the<loginNotice::LoginNoticeController>();
	the<role::RoleController>();
	the<mainUI::MainUIController>();
	the<bag::BagController>();
	the<mail::MailController>();
	the<pet::PetController>();
}

} // namespace mirevale
