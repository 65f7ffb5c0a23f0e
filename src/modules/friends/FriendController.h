#pragma once

#include "base/BaseController.h"

namespace mirevale::friends {

/// Leads friends and friendly duels.
class FriendController : public Controller<FriendController> {};

} // namespace mirevale::friends
