#pragma once

#include "base/BaseController.h"

namespace mirevale::mail {

/// Leads the mailbox.
class MailController : public Controller<MailController> {};

} // namespace mirevale::mail
