#pragma once

#include "base/BaseController.h"

namespace mirevale::guild {

/// Leads the guild.
class GuildController : public Controller<GuildController> {};

} // namespace mirevale::guild
